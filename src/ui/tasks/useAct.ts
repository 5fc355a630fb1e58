import { useCallback, useContext, useEffect, useReducer, useRef, useState } from 'react';
import { NavigationContext } from 'expo-router/react-navigation';
import { createScope, ScopeEndedError, type Scope } from '@/core/scope';
import { useTranslation } from '@/locales/useTranslation';
import { useAlertDialog } from '../dialogs/ConfirmDialogProvider';
import { getUserFacingMessage } from '../dialogs/getUserFacingMessage';
import { DOUBLE_PRESS_MS } from './doublePress';

export type ActOptions = {
  /** The question before the task. The button shows that it runs only after a "yes". */
  ask?: () => Promise<boolean>;
  /** Title of the notice if the task fails. */
  title?: string;
  /** Lets the notice give the reason. This text stands for errors that have none for listeners. */
  reason?: string;
  /** Tells a failure in another way than by a notice. */
  tell?: (error: unknown) => void;
};

/** The page on which the listener has pressed. It is over as soon as they leave it. */
export type PressedPage = Pick<Scope, 'isOver' | 'signal'>;

export type Act<Key> = (key: Key | null, task: (page: PressedPage) => unknown, options?: ActOptions) => void;

/**
 * What a press starts: `onPress={() => act('delete', () => deleteClip(clip), { ask, title })}`.
 *
 * Before a task opens or closes a page, it asks whether the listener is still there: `if (!page.isOver()) router.back()`.
 *
 * A key that still runs, or whose question is open, ignores further presses, and always the second one of a double press.
 * With `onlyOne`, a key that runs holds all others back. For a setting the key is null: there the last press counts.
 *
 * A failure is told once, also if the listener has gone on.
 */
export function useAct<Key extends string | number = string>({ onlyOne = false } = {}) {
  const { t } = useTranslation();
  const alert = useAlertDialog();
  const getPage = usePageScope();
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const [tasks] = useState(() => ({ begun: new Set<Key>(), running: [] as readonly Key[], isRunningShown: false }));
  /** The press whose task has ended well. */
  const latest = useRef<{ key: Key; pressedAt: number } | null>(null);

  const act = useCallback<Act<Key>>(
    (key, task, { ask, title = t('common.loadError'), reason, tell } = {}) => {
      const pressedAt = performance.now();
      if (key !== null) {
        if (onlyOne ? tasks.begun.size > 0 : tasks.begun.has(key)) return;
        if (latest.current?.key === key && pressedAt - latest.current.pressedAt < DOUBLE_PRESS_MS) return;
      }
      const show = (running: readonly Key[]) => {
        tasks.running = running;
        if (tasks.isRunningShown) redraw();
      };
      const run = async () => {
        const page = getPage();
        if (ask && !(await ask())) return;
        if (key !== null) show([...tasks.running, key]);
        await task(page);
        if (key !== null) latest.current = { key, pressedAt };
      };
      if (key !== null) tasks.begun.add(key);
      run()
        .catch((error: unknown) => {
          if (error instanceof ScopeEndedError) return;
          if (tell) tell(error);
          else alert({ title, description: reason === undefined ? undefined : getUserFacingMessage(error, reason) });
        })
        .finally(() => {
          if (key === null) return;
          tasks.begun.delete(key);
          show(tasks.running.filter((other) => other !== key));
        });
    },
    [alert, getPage, onlyOne, t, tasks],
  );

  return {
    act,
    /** The keys of the running tasks. Only who reads them is drawn again when they change. */
    get running(): readonly Key[] {
      tasks.isRunningShown = true;
      return tasks.running;
    },
  };
}

/**
 * Gives the scope of the page as the listener has it before them now. It ends when another page opens, or when the
 * caller goes.
 */
function usePageScope(): () => Scope {
  const navigation = useContext(NavigationContext);
  const [visit] = useState<{ scope: ReturnType<typeof createScope> | null }>(() => ({ scope: null }));
  useEffect(() => {
    const end = () => {
      visit.scope?.end();
      visit.scope = null;
    };
    const stopWatching = navigation?.addListener('blur', end);
    return () => {
      stopWatching?.();
      end();
    };
  }, [navigation, visit]);
  return useCallback(() => (visit.scope ??= createScope()), [visit]);
}
