import { cutAudio, getWaveform, joinAudio, synthesizeSpeech } from '../../test/syntheticAudio';
import { alignWaveforms } from '@/playback/waveform/alignWaveforms';
import { formatMilliseconds, measureStretches } from './stretches';

const SHOW_SECONDS = 2 * 3600;

/**
 * Aligns two hours of audio with the same audio with ads, and with one that has the longest gap that can be detected.
 */
export async function measure(): Promise<{ name: string; value: string }[]> {
  const show = synthesizeSpeech(SHOW_SECONDS, 1);
  const insert = (at: number, seconds: number, audio = show) =>
    joinAudio(cutAudio(audio, 0, at), synthesizeSpeech(seconds, at + 2), cutAudio(audio, at));
  const ads = insert(0, 30, insert(3600, 90, insert(SHOW_SECONDS, 30)));
  return [
    ...(await measureAlignment('ads found in two hours of audio', ads, show)),
    ...(await measureAlignment('a gap of 19 minutes found', insert(3600, 19 * 60), show)),
  ];
}

async function measureAlignment(name: string, playing: Float32Array, transcribed: Float32Array) {
  const input = {
    playing: getWaveform(playing),
    transcribed: getWaveform(transcribed),
    playingBytes: playing.length,
    transcribedBytes: transcribed.length,
    transcribedDuration: SHOW_SECONDS,
  };
  const { total, longest } = await measureStretches(() => alignWaveforms(input));
  return [
    { name, value: formatMilliseconds(total) },
    { name: `${name}: longest stretch on the script thread`, value: formatMilliseconds(longest) },
  ];
}
