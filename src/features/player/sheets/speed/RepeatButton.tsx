import { useEffect, useLayoutEffect, useRef } from 'react';
import { StyleSheet } from 'react-native';
import { selectionAsync } from 'expo-haptics';
import { AppButton } from '@/ui/Button';
import type { AppIcon } from '@/ui/icon';

/** Milliseconds until a held button begins to repeat, then between two steps. */
const HOLD_DELAY = 400;
const REPEAT_INTERVAL = 90;

type RepeatButtonProps = {
  direction: 1 | -1;
  icon: AppIcon;
  label: string;
  onStep: (direction: 1 | -1) => void;
};

/** A tap changes the value once. A held button repeats until it is released. */
export function RepeatButton({ direction, icon, label, onStep }: RepeatButtonProps) {
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const hasRepeated = useRef(false);
  // Each step starts from the result of the one before.
  const step = useRef(onStep);
  useLayoutEffect(() => {
    step.current = onStep;
  });
  useEffect(() => () => clearTimeout(timer.current), []);

  const repeatAfter = (delay: number) => {
    timer.current = setTimeout(() => {
      hasRepeated.current = true;
      selectionAsync().catch(() => {});
      step.current(direction);
      repeatAfter(REPEAT_INTERVAL);
    }, delay);
  };

  return (
    <AppButton
      icon={icon}
      iconOnly
      label={label}
      onPress={() => {
        if (!hasRepeated.current) step.current(direction);
        hasRepeated.current = false;
      }}
      onPressIn={() => {
        clearTimeout(timer.current);
        hasRepeated.current = false;
        repeatAfter(HOLD_DELAY);
      }}
      onPressOut={() => clearTimeout(timer.current)}
      style={styles.button}
      variant="secondary"
    />
  );
}

const styles = StyleSheet.create({ button: { width: 48 } });
