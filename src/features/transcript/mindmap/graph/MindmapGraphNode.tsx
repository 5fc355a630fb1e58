import CrosshairIcon from 'lucide-react-native/icons/crosshair';
import WorkflowIcon from 'lucide-react-native/icons/workflow';
import { memo } from 'react';
import { StyleSheet, View, type LayoutChangeEvent, type ViewProps } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { formatPlaybackTime } from '@/playback/playbackItem';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getMindmapBranchColors, type MindmapBranchColors } from '../mindmapPalette';
import { GraphIcon } from './MindmapDrawings';
import type { MindmapLayoutNode } from './mindmapLayout';
import type { MindmapTreeNode } from './mindmapTree';
import { getMindmapNodeMaxWidth, getMindmapNodeTopInset, MINDMAP_ROOT_NODE_SIZE } from './nodeSize';

export type MindmapGraphNodeProps = Pick<MindmapLayoutNode, 'node' | 'x' | 'y' | 'hasChildren' | 'collapsed'> & {
  fontScale: number;
  onLocate: (seconds: number) => void;
  onMeasure: (nodeId: string, width: number, height: number) => void;
  onToggle: (outlineIndex: number, nodeId: string) => void;
};

/** A card of the graph. It renders when it is folded or moved by the layout, and never while the camera moves. */
export const MindmapGraphNode = memo(function MindmapGraphNode({
  node,
  x,
  y,
  hasChildren,
  collapsed,
  fontScale,
  onLocate,
  onMeasure,
  onToggle,
}: MindmapGraphNodeProps) {
  const { t } = useTranslation();
  const { isDark } = useAppTheme();
  const { depth, outlineIndex, text, time } = node;
  const branch = getMindmapBranchColors(isDark, node.colorIndex);
  const place = {
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => onMeasure(node.id, layout.width, layout.height),
    testID: `mindmap-graph-node-${node.id}`,
  };

  if (depth === 0) return <RootHub {...place} style={{ left: x, top: y }} text={text} />;

  const toggle = hasChildren && outlineIndex !== null ? () => onToggle(outlineIndex, node.id) : null;
  const texts = <NodeTexts fontScale={fontScale} node={node} />;
  return (
    <View
      {...place}
      style={[
        styles.place,
        {
          left: x,
          maxWidth: getMindmapNodeMaxWidth(depth, fontScale),
          paddingTop: getMindmapNodeTopInset(node),
          top: y,
        },
      ]}
    >
      <View
        style={[
          styles.card,
          { backgroundColor: depth === 1 ? branch.cardStrong : branch.card, borderColor: branch.border },
          time !== null && styles.timed,
        ]}
      >
        {toggle ? (
          <AppPressable
            accessibilityLabel={t(collapsed ? 'episode.expandMindmapNode' : 'episode.collapseMindmapNode', {
              title: text,
            })}
            accessibilityState={{ expanded: !collapsed }}
            onPress={toggle}
            style={({ pressed }) => [styles.body, pressed && styles.pressed]}
          >
            {texts}
          </AppPressable>
        ) : (
          <View style={styles.body}>{texts}</View>
        )}
        {toggle && <FoldRing branch={branch} collapsed={collapsed} count={node.descendantCount} onPress={toggle} />}
      </View>
      {time !== null && <TimePill branch={branch} onPress={() => onLocate(time)} time={time} title={text} />}
    </View>
  );
});

type RootHubProps = Pick<ViewProps, 'onLayout' | 'style' | 'testID'> & { text: string };

/** The root shows no text: it would only repeat the title of the episode. */
function RootHub({ text, style, ...place }: RootHubProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View
      {...place}
      accessibilityLabel={text || t('episode.sections.mindmap')}
      accessibilityRole="image"
      accessible
      style={[styles.root, { backgroundColor: colors.card, borderColor: colors.border }, style]}
    >
      <GraphIcon color={colors.foreground} icon={WorkflowIcon} size={20} />
    </View>
  );
}

type TimePillProps = { branch: MindmapBranchColors; time: number; title: string; onPress: () => void };

/** Leads into the transcript. It sticks out of the card's upper edge. */
function TimePill({ branch, time, title, onPress }: TimePillProps) {
  const { t } = useTranslation();
  return (
    <AppPressable
      accessibilityLabel={t('episode.locateMindmapNode', { title })}
      hitSlop={{ bottom: 6, left: 6, right: 6, top: 8 }}
      onPress={onPress}
      style={({ pressed }) => [
        styles.locate,
        { backgroundColor: branch.locate, borderColor: branch.border },
        pressed && styles.pressed,
      ]}
    >
      <GraphIcon color={branch.locateText} icon={CrosshairIcon} size={11} />
      <AppText maxFontSizeMultiplier={1} style={[styles.time, { color: branch.locateText }]}>
        {formatPlaybackTime(time)}
      </AppText>
    </AppPressable>
  );
}

function NodeTexts({ node, fontScale }: { node: MindmapTreeNode; fontScale: number }) {
  const { colors } = useAppTheme();
  const translation = node.translation?.trim();
  return (
    <View style={styles.texts}>
      <AppText sizeScale={fontScale} style={[styles.text, node.depth === 1 && styles.strong]}>
        {node.text}
      </AppText>
      {translation ? (
        <View style={[styles.translation, { borderLeftColor: `${colors.accent}66` }]}>
          <AppText color="muted" sizeScale={fontScale} style={styles.translationText}>
            {translation}
          </AppText>
        </View>
      ) : null}
    </View>
  );
}

type FoldRingProps = { branch: MindmapBranchColors; collapsed: boolean; count: number; onPress: () => void };

/** Empty while the branch is open; full, with the number of what it hides, while it is folded. */
function FoldRing({ branch, collapsed, count, onPress }: FoldRingProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable accessible={false} aria-hidden tabIndex={-1} hitSlop={8} onPress={onPress} style={styles.ringArea}>
      <View
        style={[
          styles.ring,
          { backgroundColor: collapsed ? branch.line : colors.background, borderColor: branch.line },
        ]}
      >
        {collapsed && (
          <AppText allowFontScaling={false} style={[styles.count, { color: colors.background }]}>
            {count}
          </AppText>
        )}
      </View>
    </AppPressable>
  );
}

const RING_SIZE = 20;

const styles = StyleSheet.create({
  body: { justifyContent: 'center', minHeight: 22 },
  card: { borderRadius: radii.sm, borderWidth: 1, paddingHorizontal: 13, paddingVertical: 10 },
  count: { fontFamily: typography.bold, fontSize: 10, fontVariant: ['tabular-nums'], lineHeight: 12 },
  locate: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: 1,
    boxShadow: '0 1px 3px rgba(0, 0, 0, 0.06)',
    flexDirection: 'row',
    gap: spacing.xxs,
    height: 22,
    left: 12,
    paddingHorizontal: spacing.xs,
    position: 'absolute',
    top: 0,
  },
  place: { position: 'absolute' },
  pressed: { opacity: 0.65 },
  ring: {
    alignItems: 'center',
    borderRadius: RING_SIZE / 2,
    borderWidth: 2,
    height: RING_SIZE,
    justifyContent: 'center',
    width: RING_SIZE,
  },
  /** Its middle lies on the right edge of the card, border included. */
  ringArea: { bottom: 0, justifyContent: 'center', position: 'absolute', right: -RING_SIZE / 2 - 1, top: 0 },
  root: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: 1.5,
    boxShadow: '0 2px 6px rgba(0, 0, 0, 0.06)',
    height: MINDMAP_ROOT_NODE_SIZE,
    justifyContent: 'center',
    position: 'absolute',
    width: MINDMAP_ROOT_NODE_SIZE,
  },
  strong: { fontFamily: typography.semibold },
  text: { fontSize: 13.5, lineHeight: 19 },
  texts: { gap: spacing.xxs },
  time: { fontFamily: typography.semibold, fontSize: 10.5, fontVariant: ['tabular-nums'], lineHeight: 14 },
  timed: { minWidth: 124, paddingTop: 15 },
  translation: { borderLeftWidth: 2.5, borderRadius: 2, paddingLeft: 6 },
  translationText: { fontSize: 12, lineHeight: 17 },
});
