import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, { FadeInDown, LinearTransition } from 'react-native-reanimated';
import { getMindmapDisplayEntries, getVisibleMindmapEntries, parseMindmapEntries } from '@/core/content/mindmap';
import { getMindmapConnectors } from '@/core/content/mindmapConnectors';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';
import { MindmapEntryRow } from './tree/MindmapEntryRow';
import type { MindmapOutline } from './useMindmapOutline';

type EpisodeMindmapSectionProps = {
  outline: MindmapOutline;
  onLocate: (seconds: number) => void;
  translationMarkdown?: string | null;
};

/** The mind map as a tree of rows that fold. */
export const EpisodeMindmapSection = memo(function EpisodeMindmapSection({
  outline,
  onLocate,
  translationMarkdown = null,
}: EpisodeMindmapSectionProps) {
  const { t } = useTranslation();
  const { reduceMotion } = useAppMotion();
  const { animateRows, collapsedIndexes, entries, toggle } = outline;
  const connectors = useMemo(() => getMindmapConnectors(entries), [entries]);
  const visible = useMemo(() => getVisibleMindmapEntries(entries, collapsedIndexes), [entries, collapsedIndexes]);
  const translated = useMemo(
    () => (translationMarkdown === null ? [] : getMindmapDisplayEntries(parseMindmapEntries(translationMarkdown))),
    [translationMarkdown],
  );
  if (entries.length === 0) return <AppText color="muted">{t('episode.emptyMindmap')}</AppText>;

  const isMoving = animateRows && !reduceMotion;
  return (
    <View testID="episode-mindmap-tree">
      {visible.map(({ entry, hasChildren, index }) => {
        const translation = translated[index];
        return (
          <Animated.View
            entering={isMoving ? FadeInDown.duration(motion.standard) : undefined}
            key={`${index}-${entry.depth}-${entry.text}`}
            layout={isMoving ? LinearTransition.duration(motion.standard) : undefined}
            style={styles.row}
          >
            <MindmapEntryRow
              collapsed={collapsedIndexes.has(index)}
              connector={connectors[index]!}
              entry={entry}
              hasChildren={hasChildren}
              index={index}
              onLocate={onLocate}
              onToggle={toggle}
              translation={translation?.depth === entry.depth ? translation.text : undefined}
            />
          </Animated.View>
        );
      })}
    </View>
  );
});

const styles = StyleSheet.create({ row: { overflow: 'hidden' } });
