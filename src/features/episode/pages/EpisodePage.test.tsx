import { screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { makeMutable } from 'react-native-reanimated';
import { parseEpisodeSummaryData } from '@/core/content/episodeSummary';
import { renderInApp } from '../../../../test/renderInApp';
import type { EpisodeSection } from '../view/episodeSections';
import { EpisodePage } from './EpisodePage';
import { EpisodePageSlots } from './pageSlots';

const frame = {
  binding: {
    activeSection: makeMutable<EpisodeSection>('mindmap'),
    applyScrollOffset: () => {},
    followJump: () => {},
    getMountOffset: () => 0,
    registerPage: () => () => {},
  },
  compactHeaderHeight: 100,
  contentInset: 16,
  floatingTopInset: makeMutable(0),
  minContentHeight: 900,
  pageSpacer: 200,
  snapOffsets: [0, 200],
};
const mindmap = {
  episodeTitle: 'Tides',
  graphHeight: 440,
  mindmapView: { isGraphAvailable: false, pickView: () => {}, view: 'tree' as const },
  rotateFullscreen: false,
};

const showMindmap = (summary: object | null, isRestricted = false) =>
  renderInApp(
    <EpisodePageSlots value={{ restrictedNotice: isRestricted ? <Text>Sign in to read on</Text> : undefined }}>
      <EpisodePage
        actions={{ onLocate: () => {} }}
        description=""
        frame={frame}
        isRestricted={isRestricted}
        isSelected
        mindmap={mindmap}
        reading={{
          contentLoaded: true,
          language: 'Original',
          summary: parseEpisodeSummaryData(summary),
          transcriptLines: [],
        }}
        section="mindmap"
        toolsHost={null}
      />
    </EpisodePageSlots>,
  );
const NONE = 'A mindmap is not available for this episode.';

test('a page without a mind map says why', async () => {
  await showMindmap({ mindmap: '' });
  screen.getByText(NONE);
  screen.unmount();

  await showMindmap(null);
  screen.getByText('No results found.');
  screen.unmount();

  // Nobody knows yet whether there is one.
  await showMindmap({ mindmap: '' }, true);
  screen.getByText('Sign in to read on');
  expect(screen.queryByText(NONE)).toBeNull();
});
