/*
 * Runs the shared engine cases against an audio and a video engine and lists how each case ended.
 * One press starts a run: the cases go one after another, each result is added as soon as it is
 * known, and an engine is unloaded after its last case. The video player is also shown on the
 * page.
 */
import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { runtimeConfig } from '@/core/runtimeConfig';
import { openAudioPlayer } from '@/platform/audio';
import { openVideoPlayer, VideoView } from '@/platform/video';
import { createAudioEngine } from '@/playback/engine/audioEngine';
import { engineCases } from '@/playback/engine/engineCases';
import { createVideoEngine } from '@/playback/engine/videoEngine';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { Specimen } from './Specimen';

const media = (path: string) => `${runtimeConfig.apiUrl}/media/${path}`;
const recordings = { first: media('episodes/1101/0-20.wav'), second: media('episodes/1102/0-20.wav') };
/**
 * Both addresses name the same clip. The query makes them differ, so they still count as two
 * sources when compared as strings.
 */
const films = { first: media('clips/harbour.mp4'), second: media('clips/harbour.mp4?again') };
const missing = media('episodes/none.mp3');

/** Runs the cases that every player engine must pass, on real players. */
export function EnginesSection() {
  const [results, setResults] = useState<{ name: string; failure?: string }[]>([]);
  // The function is passed without being called, so React uses it for the first state only. The
  // view and the video engine thus share one player across draws.
  const [film] = useState(openVideoPlayer);
  const [isRunning, setRunning] = useState(false);

  const runCases = async () => {
    setRunning(true);
    const engines = [
      { kind: 'Audio', engine: createAudioEngine(openAudioPlayer(200)), ...recordings, missing },
      { kind: 'Video', engine: createVideoEngine(film), ...films, missing },
    ];
    // Taking `kind` out leaves the engine and its three addresses, which is the rig that a case
    // receives.
    for (const { kind, ...rig } of engines) {
      // All cases of a kind use the same engine, so each is awaited before the next begins.
      for (const { name, run } of engineCases) {
        // Turns success into undefined and a rejection into text, so a failed case does not end
        // the loop.
        const failure = await run(rig).then(
          () => undefined,
          (error: unknown) => String(error),
        );
        // The updater form is needed because this closure keeps the `results` of the draw it began
        // in. Adding to those would drop the cases finished since.
        setResults((before) => [...before, { name: `${kind} ${name}`, failure }]);
      }
      rig.engine.unload();
    }
    setRunning(false);
  };

  // A result without a failure counts as passed. The total is doubled for the two engines, so 8
  // cases would read 'of 16'.
  const passed = results.filter(({ failure }) => !failure).length;
  return (
    <>
      <Specimen title="What every engine must do, on this browser's players">
        <AppButton disabled={isRunning} label="Run the cases" onPress={() => void runCases()} />
        <AppText testID="engine-cases">{`${passed} of ${2 * engineCases.length}`}</AppText>
      </Specimen>
      <VideoView nativeControls={false} player={film} style={styles.film} />
      {results.map(({ failure, name }) => (
        <AppText key={name} color={failure ? 'danger' : 'muted'} variant="caption">
          {failure ? `${name}: ${failure}` : name}
        </AppText>
      ))}
    </>
  );
}

const styles = StyleSheet.create({ film: { aspectRatio: 16 / 9, maxWidth: 320, width: '100%' } });
