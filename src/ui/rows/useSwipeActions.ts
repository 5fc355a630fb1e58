/*
 * Runs a row's action, whether a long drag, a press on a panel or a screen reader started it.
 * `run` picks the side and refuses while an action of this row is running. `perform` asks the
 * question if there is one, then either closes the row and calls `onPress`, or starts the slide
 * out and calls it meanwhile. A rejection on the way puts the row back and shows a notice.
 */
import { useEffect, useRef } from 'react';
import { withSpring, withTiming } from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '../dialogs/ConfirmDialogProvider';
import type { AppIcon } from '../icon';
import { useAppMotion } from '../MotionProvider';
import { motion } from '../theme';
import { keepRows } from './leavingRows';
import { ACTION_WIDTH } from './swipeGeometry';
import { SPRING, type SwipeRow } from './useSwipeRow';

export type SwipeRowAction = {
  label: string;
  icon: AppIcon;
  tone: 'danger' | 'neutral';
  onPress: () => unknown;
  /** Asked before `onPress`. "No" closes the row. */
  confirm?: () => Promise<boolean>;
  /** The action removes the item. The row slides out while `onPress` runs. */
  removesRow?: boolean;
  /** Title of the notice when the action fails. */
  errorMessage?: string;
};

export type SwipeRowActions = { leading?: SwipeRowAction | null; trailing?: SwipeRowAction | null };

/**
 * Distance of the slide out while `rowWidth` is still 0, before the first layout.
 */
const UNMEASURED_WIDTH = 400;
/** A list removes the item within this time. A row that is still there afterwards slides back. */
const RESET_DELAY = 600;

export function useSwipeActions(row: SwipeRow, actions: SwipeRowActions) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const { reduceMotion } = useAppMotion();
  // A ref, so that a second call sees the change at once, without waiting for a render.
  const isRunning = useRef(false);
  const isMounted = useRef(true);
  const { setCollapsing, values } = row;
  const { translateX, rowWidth, collapse } = values;

  useEffect(() => {
    // Set again here because effects can be run a second time on the same component, after a
    // cleanup has set it to false.
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);

  const restoreRow = () => {
    collapse.set(
      withTiming(0, { duration: reduceMotion ? 0 : motion.fast }, (finished) => {
        'worklet';
        // An interrupted animation must not end the collapsing state, since another one has taken
        // over `collapse`.
        if (finished) scheduleOnRN(setCollapsing, false);
      }),
    );
    row.close();
  };

  // `keepRows` has to run before `onPress`, or a quick answer would drop the row from the list
  // mid-slide. The collapsing state also stops `measure` from storing the shrinking height.
  const slideOut = (direction: 1 | -1) => {
    const timing = { duration: reduceMotion ? 0 : motion.standard };
    row.markClosed();
    keepRows(timing.duration);
    translateX.set(withTiming(direction * (rowWidth.get() || UNMEASURED_WIDTH), timing));
    setCollapsing(true);
    collapse.set(withTiming(1, timing));
  };

  const perform = async (action: SwipeRowAction, direction: 1 | -1) => {
    if (action.confirm) {
      // Holds the row at its action while the question is open, also after a long drag.
      translateX.set(withSpring(direction * ACTION_WIDTH, SPRING));
      if (!(await action.confirm())) {
        if (isMounted.current) row.close();
        return;
      }
    }
    if (!action.removesRow) {
      row.close();
      await action.onPress();
      return;
    }
    slideOut(direction);
    await action.onPress();
    // `isRunning` stays true during this wait, so the row refuses further actions until it is gone
    // or restored.
    await new Promise((resolve) => setTimeout(resolve, RESET_DELAY));
    if (isMounted.current) restoreRow();
  };

  /** Returns false if the row has no such action or another one is still running. */
  const run = (direction: 1 | -1): boolean => {
    const action = direction === 1 ? actions.leading : actions.trailing;
    if (!action || isRunning.current) return false;
    isRunning.current = true;
    // Actions started by a screen reader come without a drag, so the move is reported here;
    // otherwise the panels would not be mounted.
    row.onMove();
    perform(action, direction)
      .catch(() => {
        if (isMounted.current) restoreRow();
        alert({ title: action.errorMessage ?? t('common.loadError') });
      })
      .finally(() => {
        isRunning.current = false;
      });
    return true;
  };

  return run;
}
