/*
 * Trims a translation and draws it muted, in the listener's text size, beside a coloured line.
 */
import { View, type TextProps } from 'react-native';
import type { AppTextVariant } from '../AppText';
import { useAppTheme } from '../ThemeProvider';
import { EpisodeContentText } from './EpisodeContentText';
import { episodeSectionSharedStyles as shared } from './episodeSectionStyles';

type TranslatedTextProps = { children?: string; style?: TextProps['style']; variant?: AppTextVariant };

/** The translation of the text above it. Draws nothing if there is none. */
export function TranslatedText({ children, style, variant }: TranslatedTextProps) {
  const { colors } = useAppTheme();
  // Missing, empty and blank texts all become falsy here.
  const text = children?.trim();
  if (!text) return null;
  // The suffix is an alpha of 0x66, 102 of 255 or 40%, and needs an accent written as "#RRGGBB".
  return (
    <View style={[shared.translation, { borderLeftColor: `${colors.accent}66` }]}>
      <EpisodeContentText color="muted" style={style} variant={variant}>
        {text}
      </EpisodeContentText>
    </View>
  );
}
