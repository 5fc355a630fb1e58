import { useContext, useState } from 'react';
import { StyleSheet, TextInput, View, type StyleProp, type TextStyle } from 'react-native';
import Animated, { type SharedValue, type useAnimatedProps } from 'react-native-reanimated';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppText } from '@/ui/AppText';
import { FontScaleLimitContext } from '@/ui/textSize';

const AnimatedTextInput = Animated.createAnimatedComponent(TextInput);

type TimeTextProps = {
  /** Seconds, for the first frame only. */
  time: SharedValue<number>;
  /** Gives the `text` that is shown from then on. */
  timeProps: ReturnType<typeof useAnimatedProps>;
  /** The longest text that this can show. It sets the width, so that nothing beside it moves. */
  longest: string;
  maxFontSizeMultiplier?: number;
  style?: StyleProp<TextStyle>;
};

/**
 * A time that the UI thread updates. Only a text field can change its text without rendering. Screen readers ignore
 * it.
 */
export function TimeText({ time, timeProps, longest, maxFontSizeMultiplier = 3, style }: TimeTextProps) {
  const limit = useContext(FontScaleLimitContext);
  const [firstText] = useState(() => formatPlaybackTime(time.get()));
  return (
    <View aria-hidden style={styles.frame}>
      <AppText
        maxFontSizeMultiplier={maxFontSizeMultiplier}
        numberOfLines={1}
        style={[styles.figures, style, styles.invisible]}
        variant="caption"
      >
        {longest}
      </AppText>
      <AnimatedTextInput
        animatedProps={timeProps}
        defaultValue={firstText}
        editable={false}
        focusable={false}
        maxFontSizeMultiplier={Math.min(maxFontSizeMultiplier, limit)}
        style={[styles.field, styles.figures, style]}
        underlineColorAndroid="transparent"
      />
    </View>
  );
}

const styles = StyleSheet.create({
  field: { ...StyleSheet.absoluteFill, padding: 0 },
  figures: { fontVariant: ['tabular-nums'], includeFontPadding: false },
  frame: { pointerEvents: 'none' },
  invisible: { opacity: 0 },
});
