/*
 * Turns a Markdown string into native views in two passes. The string is first split into blocks,
 * then each block hands its text to `InlineText`, which splits it into runs and draws one `Span`
 * for each. Both parses are memoised on their string alone, so a change of theme colours redraws
 * without parsing again.
 */
import { useMemo } from 'react';
import { StyleSheet, Text, View, type StyleProp, type TextStyle } from 'react-native';
import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { AppText } from '../AppText';
import { spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { parseMarkdownBlocks, parseMarkdownInline, type MarkdownBlock, type MarkdownInline } from './parseMarkdown';

/** Draws announcements and changelogs, which use a small part of Markdown. */
export function MarkdownText({ markdown }: { markdown: string }) {
  const blocks = useMemo(() => parseMarkdownBlocks(markdown), [markdown]);
  return (
    <View style={styles.blocks}>
      {blocks.map((block, index) => (
        <Block block={block} key={index} />
      ))}
    </View>
  );
}

function Block({ block }: { block: MarkdownBlock }) {
  const { colors } = useAppTheme();
  switch (block.kind) {
    case 'heading':
      // Only level 1 has a look of its own: "## A" and "###### A" are drawn alike.
      return <InlineText style={block.level === 1 ? styles.topHeading : styles.heading} text={block.text} />;
    case 'listItem':
      // The marker is a column of its own, so that wrapped lines of the item start below its text
      // and not below the marker.
      return (
        <View style={styles.listItem}>
          <AppText style={[styles.text, styles.marker]}>{block.marker}</AppText>
          <InlineText style={styles.itemText} text={block.text} />
        </View>
      );
    case 'quote':
      return (
        <View style={[styles.quote, { borderColor: colors.border }]}>
          <InlineText style={{ color: colors.muted }} text={block.text} />
        </View>
      );
    // Paragraphs end up here, as would a new kind of block that has a `text`.
    default:
      return <InlineText text={block.text} />;
  }
}

function InlineText({ text, style }: { text: string; style?: StyleProp<TextStyle> }) {
  const spans = useMemo(() => parseMarkdownInline(text), [text]);
  // The caller's style comes last, so a heading's line height of 27 replaces the 25 of `text`.
  return (
    <AppText style={[styles.text, style]}>
      {spans.map((span, index) => (
        <Span key={index} span={span} />
      ))}
    </AppText>
  );
}

function Span({ span }: { span: MarkdownInline }) {
  const { colors } = useAppTheme();
  // `kind` is the key into `spanStyles`, so each kind except "link" needs an entry there, even an
  // empty one.
  if (span.kind !== 'link') return <Text style={spanStyles[span.kind]}>{span.text}</Text>;
  return (
    <Text
      accessibilityRole="link"
      onPress={() => void openNativeAppUrl(span.url)}
      style={[styles.link, { color: colors.accent }]}
    >
      {span.text}
    </Text>
  );
}

const styles = StyleSheet.create({
  blocks: { gap: spacing.sm },
  text: { lineHeight: 25 },
  topHeading: { fontFamily: typography.bold, fontSize: 20, lineHeight: 27 },
  heading: { fontFamily: typography.semibold, fontSize: 17, lineHeight: 24 },
  listItem: { alignItems: 'flex-start', flexDirection: 'row' },
  // As wide as a long number needs: "12." would break in two.
  marker: { minWidth: spacing.lg, paddingRight: spacing.xxs },
  itemText: { flex: 1 },
  quote: { borderLeftWidth: 3, paddingLeft: spacing.sm },
  link: { fontFamily: typography.semibold, textDecorationLine: 'underline' },
});

const spanStyles = StyleSheet.create({
  text: {},
  bold: { fontFamily: typography.semibold },
  code: { fontFamily: typography.medium },
});
