import { StyleSheet } from 'react-native';
import { FLOATING_CONTENT_TOOLS_HEIGHT, FLOATING_CONTENT_TOOLS_SECTION_LIFT } from '../layout/contentTools';
import { spacing, typography } from '../theme';

const KICKER_LINE_HEIGHT = 18;

/** Between a heading and its block. The first heading of a page stands level with the floating tools: same air below. */
export const SECTION_KICKER_GAP = (FLOATING_CONTENT_TOOLS_HEIGHT - KICKER_LINE_HEIGHT) / 2 + spacing.xs;

/** What the sections of an episode have in common. */
export const episodeSectionSharedStyles = StyleSheet.create({
  /** The column of a section's blocks. */
  section: { gap: SECTION_KICKER_GAP },
  /** A heading and what belongs to it. */
  block: { gap: SECTION_KICKER_GAP },
  /** The first block of a page. */
  tabLeadBlock: { gap: spacing.xs },
  /** Its heading, level with the floating tools. */
  tabTopHeader: {
    alignItems: 'center',
    flexDirection: 'row',
    gap: spacing.sm,
    justifyContent: 'space-between',
    marginTop: -FLOATING_CONTENT_TOOLS_SECTION_LIFT,
    minHeight: FLOATING_CONTENT_TOOLS_HEIGHT,
  },
  /** A banner that takes that place. */
  tabLeadBanner: { marginTop: -FLOATING_CONTENT_TOOLS_SECTION_LIFT },
  /** A text and its translation. */
  bilingualBlock: { gap: spacing.xs },
  sectionDivider: { height: StyleSheet.hairlineWidth },
  kickerRow: {
    alignItems: 'center',
    flexDirection: 'row',
    flexShrink: 1,
    gap: spacing.sm,
    justifyContent: 'space-between',
    width: '100%',
  },
  kickerText: {
    flexShrink: 1,
    fontFamily: typography.bold,
    fontSize: 13,
    letterSpacing: 0.6,
    lineHeight: KICKER_LINE_HEIGHT,
    textTransform: 'uppercase',
  },
  kickerHint: { fontVariant: ['tabular-nums'] },
  translation: { borderLeftWidth: 3, borderRadius: 2, paddingLeft: spacing.xs },
  pressed: { opacity: 0.65 },
  flex: { flex: 1 },
});
