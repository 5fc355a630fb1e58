import type { MarkdownStyle } from 'react-native-enriched-markdown';
import { radii, spacing, typography, type ThemeColors } from '@/ui/theme';
import { CHAT_TIMESTAMP_SCHEME } from './chatTimestamps';

/** The space below each block of an answer. */
export const BLOCK_GAP = 12;

/** How the markdown of an answer looks. `scale` is the listener's reading size. */
export function createAnswerStyle(colors: ThemeColors, scale: number): MarkdownStyle {
  const size = (fontSize: number, lineHeight: number) => ({
    fontSize: fontSize * scale,
    lineHeight: lineHeight * scale,
  });
  const text = {
    ...size(17, 28),
    color: colors.foreground,
    fontFamily: typography.body,
    marginBottom: BLOCK_GAP,
    marginTop: 0,
  };
  const heading = { ...text, ...size(18, 26), fontFamily: typography.bold, fontWeight: 'normal' };
  const code = { color: colors.foreground, fontFamily: typography.mono, fontSize: 14 * scale };
  const codeSurface = { backgroundColor: colors.cardSecondary, borderColor: colors.border };
  return {
    paragraph: text,
    h1: { ...heading, ...size(20, 28) },
    h2: heading,
    h3: heading,
    h4: heading,
    h5: heading,
    h6: heading,
    list: { ...text, bulletColor: colors.muted, itemSpacing: 4, markerColor: colors.muted },
    blockquote: {
      ...text,
      backgroundColor: 'transparent',
      borderColor: colors.accentBorder,
      borderWidth: 3,
      color: colors.muted,
    },
    strong: { fontFamily: typography.semibold, fontWeight: 'normal' },
    link: { color: colors.accent, underline: true },
    linkVariants: { [`^${CHAT_TIMESTAMP_SCHEME}`]: { color: colors.accent, underline: false } },
    code: { ...code, backgroundColor: colors.cardSecondary, borderColor: 'transparent' },
    codeBlock: { ...text, ...code, ...codeSurface, borderRadius: radii.sm, padding: spacing.sm },
    table: {
      ...text,
      borderColor: colors.border,
      cellPaddingHorizontal: spacing.xs,
      cellPaddingVertical: spacing.xs,
      headerBackgroundColor: colors.cardSecondary,
      headerFontFamily: typography.semibold,
      headerTextColor: colors.foreground,
      rowEvenBackgroundColor: colors.background,
      rowOddBackgroundColor: colors.card,
    },
    taskList: {
      borderColor: colors.muted,
      checkedColor: colors.accent,
      checkedTextColor: colors.muted,
      checkmarkColor: colors.onAccent,
    },
    thematicBreak: { color: colors.border },
  };
}
