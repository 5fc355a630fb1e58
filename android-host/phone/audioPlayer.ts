import { setTimeout } from 'node:timers';
import { SimulatedAudioPlayer } from '../../src/playback/engine/simulatedAudioPlayer';
import { SimulatedMedia } from '../../src/playback/engine/simulatedMedia';

/** The player of the unit tests. In place of each recording it plays so many seconds of silence, in real time. */
export const createAudioPlayerClass = (duration = 600) =>
  class AudioPlayer extends SimulatedAudioPlayer {
    constructor(source: { uri?: string } | null, updateInterval: number) {
      super({
        media: new SimulatedMedia(duration, 1),
        readSource: (_uri, _isSeek, answer) => void setTimeout(() => answer({ duration }), 20),
        updateInterval,
      });
      if (source) this.replace(source);
    }
  };
