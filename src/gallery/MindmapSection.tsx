/*
 * Feeds one fixed Markdown outline to the graph and the tree of a mind map, and a translation that
 * ends earlier. Graph and tree have an outline each, while the view mode and the last located
 * value are shared by the section. The graph is mounted twice, in the page and as a copy for
 * fullscreen only, and one state value says which of the two covers the screen. The last specimen
 * has an outline made from empty Markdown.
 */
import { useState } from 'react';
import { EpisodeMindmapGraph } from '@/features/transcript/mindmap/EpisodeMindmapGraph';
import { EpisodeMindmapSection } from '@/features/transcript/mindmap/EpisodeMindmapSection';
import { MindmapViewSwitch } from '@/features/transcript/mindmap/MindmapViewSwitch';
import { useMindmapOutline } from '@/features/transcript/mindmap/useMindmapOutline';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import type { MindmapViewMode } from '@/ui/layout/mindmapView';
import { Specimen } from './Specimen';

/**
 * Mixes the shapes an outline can have: headings and bullets with and without a time, three levels
 * of bullets, one entry far longer than the rest, and a time with hours.
 */
const MARKDOWN = `# The night ferry
## Leaving
- [0:04](#) The bell that nobody rings
  - Why it hangs there
    - A promise to a cook
    - A bet about the weather
  - [1:40](#) Who polishes it
- Rope, diesel and oranges
## [12:30](#) The open sea
- [13:00](#) A light that moves against the stars, and the long discussion about whether it is a ship or a very slow aeroplane
  - It is a lighthouse
- [1:02:03](#) Soup
## Arriving`;
/**
 * Follows MARKDOWN entry by entry with the same times, but stops at the heading at 12:30. The
 * entries below that heading and the last section therefore have no translation.
 */
const JAPANESE = `# 夜のフェリー
## 出航
- [0:04](#) 誰も鳴らさない鐘
  - なぜそこに掛かっているのか
    - 料理人との約束
    - 天気をめぐる賭け
  - [1:40](#) 磨いているのは誰か
- ロープとディーゼルとオレンジ
## [12:30](#) 外海へ`;

/** Trees with three levels, and the graph: in its page, over the screen, and on a stage that is turned. */
export function MindmapSection() {
  const tree = useMindmapOutline(MARKDOWN);
  const graph = useMindmapOutline(MARKDOWN, 'mindmap');
  // Both switches write this value, so a change in the compact one on the graph also shows in the
  // one above the tree.
  const [view, setView] = useState<MindmapViewMode>('mindmap');
  // One value instead of two flags, so the two graphs cannot be fullscreen at the same time.
  const [open, setOpen] = useState<'page' | 'turned' | null>(null);
  // Null means that nothing was located yet. Zero is a value like any other, which is why the text
  // below compares with null and does not test for truth.
  const [located, setLocated] = useState<number | null>(null);
  // Anything open is closed first: with 'page' open, toggle('turned') gives null and not 'turned'.
  // From null it opens the one that was asked for.
  const toggle = (which: 'page' | 'turned') => () => setOpen((before) => (before ? null : which));
  const shared = {
    episodeTitle: 'The Night Ferry',
    height: 440,
    markdown: MARKDOWN,
    onLocate: setLocated,
    outline: graph,
    translationMarkdown: JAPANESE,
  };
  // The outline of the last specimen comes from a hook called inside the markup. That works
  // because nothing around it is conditional; behind a condition the order of hooks would change
  // between renders.
  return (
    <>
      <AppText testID="mindmap-located">{located === null ? 'Nothing located' : `Located ${located}`}</AppText>
      <Specimen column title="Graph">
        <EpisodeMindmapGraph
          {...shared}
          fullscreen={open === 'page'}
          onToggleFullscreen={toggle('page')}
          topLeftControl={<MindmapViewSwitch compact onChange={setView} value={view} />}
        />
        <AppButton label="On a turned stage" onPress={toggle('turned')} variant="secondary" />
        <EpisodeMindmapGraph
          {...shared}
          fullscreen={open === 'turned'}
          fullscreenOnly
          onToggleFullscreen={toggle('turned')}
          rotateFullscreen
        />
      </Specimen>
      <Specimen column title="Tree">
        <MindmapViewSwitch onChange={setView} value={view} />
        <EpisodeMindmapSection onLocate={setLocated} outline={tree} translationMarkdown={JAPANESE} />
        <AppButton label="Unfold all" onPress={tree.expandAll} variant="secondary" />
      </Specimen>
      <Specimen column title="Without entries">
        <EpisodeMindmapSection onLocate={setLocated} outline={useMindmapOutline('')} />
      </Specimen>
    </>
  );
}
