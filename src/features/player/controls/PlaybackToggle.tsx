/*
 * Combines the pulse, the pressable disc and the state icon into one button whose state comes
 * entirely from its props. The pulse and the disc share a box of exactly `size`, which keeps them
 * centred on each other. The label and the icon both follow from `loading` and `playing`, so they
 * change together.
 */
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PlaybackStateIcon } from './PlaybackStateIcon';
import { getPlaybackToggleLabel } from './playbackToggleLabel';
import { PlayingPulse } from './PlayingPulse';

type PlaybackToggleProps = {
  /**
   * While true, the button is disabled and reported as busy, and the pulse is off.
   */
  loading: boolean;
  playing: boolean;
  onPress: () => void;
  /**
   * Diameter of the disc alone. The shell adds 7 on each side, so the default of 62 takes up 76 in
   * the layout.
   */
  size?: number;
  iconSize?: number;
  testID?: string;
};

/** The large round button of a player. */
export function PlaybackToggle({ loading, playing, onPress, size = 62, iconSize = 30, testID }: PlaybackToggleProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={styles.shell}>
      <View style={{ height: size, width: size }}>
        <PlayingPulse
          active={playing && !loading}
          borderRadius={radii.pill}
          color={colors.foreground}
          prominent
          size={size}
        />
        <AppPressable
          accessibilityLabel={t(getPlaybackToggleLabel({ loading, playing }))}
          accessibilityState={{ busy: loading }}
          disabled={loading}
          onPress={onPress}
          style={({ pressed }) => [
            styles.button,
            { backgroundColor: colors.foreground, height: size, width: size },
            pressed && styles.pressed,
            loading && styles.disabled,
          ]}
          testID={testID}
        >
          <PlaybackStateIcon color={colors.background} loading={loading} playing={playing} size={iconSize} />
        </AppPressable>
      </View>
    </View>
  );
}

/**
 * In the button's style list `disabled` comes after `pressed`, so its opacity of 0.3 wins if both
 * apply.
 */
const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: radii.pill, justifyContent: 'center' },
  disabled: { opacity: 0.3 },
  pressed: { opacity: 0.7 },
  /** Room for the ring that spreads around the button. */
  shell: { padding: 7 },
});
