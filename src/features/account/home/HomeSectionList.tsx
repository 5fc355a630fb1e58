import { useCallback } from 'react';
import { StyleSheet } from 'react-native';
import type { HomeSection } from '@/core/settings/homeSections';
import { SheetReorderableList } from '@/ui/lists/SheetReorderableList';
import { BottomSheetList } from '@/ui/sheet/BottomSheetBody';
import { HomeSectionRow } from './HomeSectionRow';
import type { HomeEditor } from './useHomeEditor';

type HomeSectionListProps = Pick<HomeEditor, 'hold' | 'isLocked' | 'letGo' | 'move' | 'sections' | 'toggle'>;

/** The sections in their order on Home. */
export function HomeSectionList({ hold, isLocked, letGo, move, sections, toggle }: HomeSectionListProps) {
  const count = sections.length;
  const renderItem = useCallback(
    ({ item, index }: { item: HomeSection; index: number }) => (
      <HomeSectionRow count={count} disabled={isLocked} index={index} move={move} section={item} toggle={toggle} />
    ),
    [count, isLocked, move, toggle],
  );
  return (
    <BottomSheetList style={styles.fill}>
      {(body) => (
        <SheetReorderableList
          {...body}
          data={sections}
          dragEnabled={!isLocked}
          keyExtractor={getKey}
          onReorder={({ from, to }) => move(from, to)}
          onScrollEndDrag={letGo} // a finger that scrolls has no "touch end"
          onTouchEnd={letGo}
          onTouchStart={hold}
          renderItem={renderItem}
          style={styles.fill}
          testID="home-section-list"
        />
      )}
    </BottomSheetList>
  );
}

const getKey = ({ id }: HomeSection) => id;

const styles = StyleSheet.create({ fill: { flex: 1 } });
