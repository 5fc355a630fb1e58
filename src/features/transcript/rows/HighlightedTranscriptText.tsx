import { Text } from 'react-native';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { useAppTheme } from '@/ui/ThemeProvider';
import { splitAtMatches } from './splitAtMatches';

/** A text with a tint on what was searched for. */
export function HighlightedTranscriptText({ content, query }: { content: string; query: string }) {
  const { colors } = useAppTheme();
  return (
    <EpisodeContentText>
      {splitAtMatches(content, query).map(({ text, isMatch }, index) =>
        isMatch ? (
          <Text key={index} style={{ backgroundColor: colors.accentSoft, color: colors.accent }}>
            {text}
          </Text>
        ) : (
          text
        ),
      )}
    </EpisodeContentText>
  );
}
