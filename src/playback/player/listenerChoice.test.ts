import { until } from '../../../test/until';
import { openPhones } from '../testPhones';
import { noteListenerChoice } from './listenerChoice';
import { createTestEpisode } from './testPlayer';

const startPhone = openPhones();

test('only the listener overtakes a choice, not an earlier one that has finished loading', async () => {
  const { play, player, playOnlineEpisode } = await startPhone('choices');
  await until(() => player.state.current);
  const isEarlierLoaded = playOnlineEpisode(createTestEpisode(1101, { episodeId: 'ep-1101' }));
  const isOvertaken = noteListenerChoice();
  await isEarlierLoaded;
  expect(isOvertaken()).toBe(false);
  play();
  expect(isOvertaken()).toBe(true);
});

test('the queue, which goes on after a download, does not overtake a choice', async () => {
  const { audio, playItem, player } = await startPhone('after a download');
  await until(() => player.state.current);
  playItem(createTestEpisode(1101, { id: 'offline-episode-ep-1101', episodeId: 'ep-1101', offline: true }));
  audio.becomeReady();
  const isOvertaken = noteListenerChoice();
  audio.finish();
  await until(() => player.state.current?.offline === false);
  expect(isOvertaken()).toBe(false);
});
