import { StyleSheet, Text } from 'react-native';
import { AppText, type AppTextProps } from '@/ui/AppText';
import { typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { HighlightSegment } from './hitText';

type HighlightedTextProps = Omit<AppTextProps, 'children'> & { segments: HighlightSegment[] };

/** A text with its matches in the accent colour. */
export function HighlightedText({ segments, ...text }: HighlightedTextProps) {
  const { colors } = useAppTheme();
  const match = { backgroundColor: colors.accentSoft, color: colors.accent };
  return (
    <AppText {...text}>
      {segments.map((segment, index) => (
        <Text key={index} style={segment.highlighted && [styles.match, match]}>
          {segment.text}
        </Text>
      ))}
    </AppText>
  );
}

const styles = StyleSheet.create({ match: { fontFamily: typography.semibold } });
