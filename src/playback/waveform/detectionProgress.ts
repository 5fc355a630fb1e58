/** The share of the progress bar that each stage of a detection fills. */
const DAI_PROGRESS_STAGES = {
  /** Fetching the whole playing file. */
  download: { from: 0.02, to: 0.6 },
  /** Computing its waveform. */
  sample: { from: 0.6, to: 0.85 },
  /** Comparing the waveforms. */
  detect: { from: 0.85, to: 0.99 },
};

type DAIProgressReporter = (stage: keyof typeof DAI_PROGRESS_STAGES, fraction: number) => void;

/** Turns the stages into one progress from 0 to 1 that never goes back. */
export function createDAIProgressReporter(onProgress?: (progress: number) => void): DAIProgressReporter {
  let highest = 0;
  return (stage, fraction) => {
    const { from, to } = DAI_PROGRESS_STAGES[stage];
    const progress = from + (to - from) * Math.min(1, Math.max(0, fraction));
    if (progress <= highest) return;
    highest = progress;
    onProgress?.(progress);
  };
}

// Only one detection runs at a time. All screens that show its progress share this number.
let published = 0;
const subscribers = new Set<() => void>();

/** Publishes whole hundredths only, so that nothing renders without a visible change. */
export function publishDetectionProgress(progress: number): void {
  const rounded = Math.floor(progress * 100) / 100;
  if (rounded === published) return;
  published = rounded;
  for (const subscriber of [...subscribers]) subscriber();
}

export function getDetectionProgress(): number {
  return published;
}

export function subscribeDetectionProgress(subscriber: () => void): () => void {
  subscribers.add(subscriber);
  return () => {
    subscribers.delete(subscriber);
  };
}
