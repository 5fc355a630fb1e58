import { useState } from 'react';
import {
  StyleSheet,
  View,
  type LayoutChangeEvent,
  type NativeSyntheticEvent,
  type StyleProp,
  type TextLayoutEventData,
  type TextStyle,
} from 'react-native';
import { AppText } from '@/ui/AppText';
import { truncateToFit, type MeasuredLine } from './truncateToFit';

type TextWithMoreHintProps = {
  text: string;
  numberOfLines: number;
  moreLabel: string;
  style?: StyleProp<TextStyle>;
  /** Of the label, over `style`. */
  moreStyle?: StyleProp<TextStyle>;
  maxFontSizeMultiplier?: number;
  testID?: string;
};

type Measurement = { text: string; lines: MeasuredLine[] };

/** A text cut to a few lines, the last of which ends in "… More". The press that shows the whole is the caller's. */
export function TextWithMoreHint({
  text,
  numberOfLines,
  moreLabel,
  style,
  moreStyle,
  maxFontSizeMultiplier,
  testID,
}: TextWithMoreHintProps) {
  const [width, setWidth] = useState(0);
  const [hintWidth, setHintWidth] = useState(0);
  const [measurement, setMeasurement] = useState<Measurement | null>(null);

  const measureText = ({ nativeEvent }: NativeSyntheticEvent<TextLayoutEventData>) => {
    const lines = nativeEvent.lines.map(({ text, width }) => ({ text, width }));
    setMeasurement((known) => (known?.text === text && areSameLines(known.lines, lines) ? known : { text, lines }));
  };
  const measureHint = ({ nativeEvent }: NativeSyntheticEvent<TextLayoutEventData>) =>
    setHintWidth(Math.ceil(Math.max(0, ...nativeEvent.lines.map((line) => line.width))));

  const lines = measurement?.text === text ? measurement.lines : [];
  const isCut = width > 0 && lines.length > numberOfLines;
  // Only lines that are filled one after the other end in the same places once the text is cut.
  const common = { maxFontSizeMultiplier, textBreakStrategy: 'simple', variant: 'caption' } as const;
  return (
    <View onLayout={({ nativeEvent }: LayoutChangeEvent) => setWidth(nativeEvent.layout.width)} testID={testID}>
      <View aria-hidden style={styles.measure}>
        <AppText {...common} onTextLayout={measureText} style={style} testID={testID && `${testID}-measure`}>
          {text}
        </AppText>
        <AppText
          {...common}
          onTextLayout={measureHint}
          style={[style, moreStyle, styles.hint]}
          testID={testID && `${testID}-suffix-measure`}
        >
          {`… ${moreLabel}`}
        </AppText>
      </View>
      <AppText {...common} numberOfLines={numberOfLines} style={style}>
        {isCut ? truncateToFit(lines, numberOfLines, width - hintWidth) : text}
        {isCut && '… '}
        {isCut && (
          <AppText {...common} style={[style, moreStyle]}>
            {moreLabel}
          </AppText>
        )}
      </AppText>
    </View>
  );
}

const areSameLines = (some: MeasuredLine[], others: MeasuredLine[]) =>
  some.length === others.length &&
  some.every(({ text, width }, index) => text === others[index]!.text && width === others[index]!.width);

const styles = StyleSheet.create({
  hint: { alignSelf: 'flex-start' },
  measure: { left: 0, opacity: 0, pointerEvents: 'none', position: 'absolute', right: 0, top: 0 },
});
