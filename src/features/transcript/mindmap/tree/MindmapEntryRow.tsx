import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { MindmapEntry } from '@/core/content/mindmap';
import type { MindmapConnector } from '@/core/content/mindmapConnectors';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { TranslatedText } from '@/ui/reading/TranslatedText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getMindmapBranchColors } from '../mindmapPalette';
import { ConnectorLines } from './ConnectorLines';
import { LocatePill } from './LocatePill';
import { CARD_HEIGHT, INDENT } from './treeGeometry';

type MindmapEntryRowProps = {
  entry: MindmapEntry;
  index: number;
  connector: MindmapConnector;
  hasChildren: boolean;
  collapsed: boolean;
  translation?: string;
  onToggle: (index: number) => void;
  onLocate: (seconds: number) => void;
};

/** An entry of the outline; a branch folds and unfolds with a tap. */
export const MindmapEntryRow = memo(function MindmapEntryRow({
  entry,
  index,
  connector,
  hasChildren,
  collapsed,
  translation,
  onToggle,
  onLocate,
}: MindmapEntryRowProps) {
  const { t } = useTranslation();
  const { isDark } = useAppTheme();
  const { depth, text, time } = entry;
  const branch = getMindmapBranchColors(isDark, connector.colorIndex);
  const texts = (
    <>
      <EpisodeContentText style={[styles.text, depth === 0 && styles.strong]} textBreakStrategy="balanced">
        {text}
      </EpisodeContentText>
      <TranslatedText style={styles.text}>{translation}</TranslatedText>
    </>
  );
  return (
    <View style={[styles.row, { paddingLeft: (depth + 1) * INDENT }]}>
      <ConnectorLines collapsed={collapsed} connector={connector} depth={depth} hasChildren={hasChildren} />
      {hasChildren && (
        <AppPressable
          accessible={false}
          aria-hidden
          tabIndex={-1}
          onPress={() => onToggle(index)}
          style={[styles.dotArea, { left: depth * INDENT }]}
        />
      )}
      <View
        style={[
          styles.card,
          { backgroundColor: depth === 0 ? branch.cardStrong : branch.card, borderColor: branch.border },
        ]}
      >
        {hasChildren ? (
          <AppPressable
            accessibilityLabel={t(collapsed ? 'episode.expandMindmapNode' : 'episode.collapseMindmapNode', {
              title: text,
            })}
            accessibilityState={{ expanded: !collapsed }}
            onPress={() => onToggle(index)}
            style={({ pressed }) => [styles.texts, pressed && styles.pressed]}
          >
            {texts}
          </AppPressable>
        ) : (
          <View style={styles.texts}>{texts}</View>
        )}
        {time !== null && <LocatePill branch={branch} onLocate={onLocate} time={time} title={text} />}
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  card: {
    alignItems: 'center',
    borderRadius: radii.sm,
    borderWidth: 1,
    flexDirection: 'row',
    gap: spacing.xs,
    minHeight: CARD_HEIGHT,
    overflow: 'hidden',
    paddingLeft: spacing.sm,
    paddingRight: spacing.xs,
  },
  dotArea: { height: CARD_HEIGHT, position: 'absolute', top: 0, width: INDENT },
  pressed: { opacity: 0.65 },
  row: { paddingBottom: spacing.xs },
  strong: { fontFamily: typography.semibold },
  text: { fontSize: 14, lineHeight: 20 },
  texts: { flex: 1, gap: spacing.xxs, justifyContent: 'center', minHeight: 46, paddingVertical: spacing.sm },
});
