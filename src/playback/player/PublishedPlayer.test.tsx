/*
 * Checks what the published player hands to components: which hooks render on a tick, what the
 * episode player shows while a clip plays, and that hooks fail without a provider. Small reader
 * components record the latest value and the number of renders of one hook, while a test engine
 * plays the part of the audio.
 */
import { act, render } from '@testing-library/react-native';
import { Fragment, useEffect } from 'react';
import { Text } from 'react-native';
import { useEpisodePlayerPresentation, usePlaybackActiveState } from '../presentation/playerPresentation';
import { createPlayerValues } from './playerValues';
import { PublishedPlayer } from './PublishedPlayer';
import { chooseItem, createTestClip, createTestEpisode, startTestPlayer } from './testPlayer';
import {
  useEpisodePlayerSelector,
  usePlayer,
  usePlayerCommands,
  usePlayerOverlayPresence,
  usePlayerSelector,
} from './usePlayer';

/** Calls a hook, and counts how often that renders. */
function createReader<Value>(useValue: () => Value) {
  const reader = { renders: 0, value: undefined as Value, element: <></> };
  function Reader() {
    const value = useValue();
    // Without a dependency list, the effect runs after every committed render, so `renders` counts
    // those and `value` is the newest one on screen.
    useEffect(() => {
      reader.value = value;
      reader.renders++;
    });
    return null;
  }
  // The element is created once and reused. React skips an unchanged element when its parent
  // renders, so a reader renders again only because of its own hook.
  reader.element = <Reader />;
  return reader;
}

async function open() {
  const test = await startTestPlayer();
  const values = createPlayerValues(test, test.host);
  return { ...test, values };
}

test('a tick of the player renders what shows the time and nothing else, in both roots', async () => {
  const { audio, player, values } = await open();
  chooseItem(player, createTestEpisode(1));
  audio.becomeReady();
  const time = createReader(() => usePlayer().status.currentTime);
  const cardTime = createReader(() => useEpisodePlayerPresentation(1).liveTime);
  const still = [
    createReader(usePlayerCommands),
    createReader(usePlayerOverlayPresence),
    createReader(() => usePlayerSelector(({ status }) => status.playing)),
    createReader(() => useEpisodePlayerPresentation(2)),
    createReader(() => useEpisodePlayerPresentation(1, 'download')),
    createReader(() => usePlaybackActiveState(1, false)),
  ];
  const readers = [time, cardTime, ...still].map(({ element }, index) => <Fragment key={index}>{element}</Fragment>);
  const mediaRoot = render(<PublishedPlayer values={values}>{readers}</PublishedPlayer>);
  // The same elements are mounted a second time without a provider above them, like the other app
  // root. Each reader therefore counts the renders of both trees.
  const screens = render(<>{readers}</>);

  // Taken after mounting, so that the first renders don't count.
  const before = [time, cardTime, ...still].map(({ renders }) => renders);
  // Each tick has its own `act`, so that the renders aren't batched into one. The last tick plays
  // to 20 / 5 = 4 seconds.
  for (let tick = 1; tick <= 20; tick++) await act(async () => audio.playTo(tick / 5));
  const rendered = [time, cardTime, ...still].map(({ renders }, index) => renders - before[index]!);
  // 20 ticks in two trees make 40 renders for the readers of the time, and none for the others.
  expect(rendered).toEqual([40, 40, ...still.map(() => 0)]);
  expect([time.value, cardTime.value]).toEqual([4, 4]);
  screens.unmount();
  mediaRoot.unmount();
});

test('the episode player keeps an episode on screen while a clip plays', async () => {
  const { audio, player, values } = await open();
  const shown = createReader(() => useEpisodePlayerSelector((player) => player));
  const presence = createReader(usePlayerOverlayPresence);
  render(
    <PublishedPlayer values={values}>
      {shown.element}
      {presence.element}
    </PublishedPlayer>,
  );
  expect(presence.value.episodePlayerVisible).toBe(false);
  await act(async () => {
    chooseItem(player, createTestEpisode(1));
    audio.becomeReady();
    audio.playTo(120);
    chooseItem(player, createTestClip(7));
    audio.becomeReady(20);
  });
  // The clip stands at 20, yet the episode player still shows the episode, paused where it was
  // left at 120.
  expect(shown.value).toMatchObject({ current: { id: 'episode-1' }, status: { currentTime: 120, playing: false } });
  // This pause is meant for the episode on screen, so the clip that is heard must play on.
  await act(async () => shown.value.pause());
  expect(player.state.status.playing).toBe(true);
  // Toggling brings the episode back in place of the clip, starting from the kept 120 seconds.
  await act(async () => shown.value.toggle());
  expect(player.state).toMatchObject({ current: { id: 'episode-1', initialTime: 120 }, wantsToPlay: true });
  expect(presence.value.episodePlayerVisible).toBe(true);
});

test('without the player, its hooks throw', () => {
  const Reader = () => <Text>{usePlayer().rate}</Text>;
  // React logs errors thrown while rendering; this keeps the expected one out of the test's
  // output.
  jest.spyOn(console, 'error').mockImplementation(() => {});
  expect(() => render(<Reader />)).toThrow('usePlayerSelector must be used inside PlayerProvider');
});
