import { hasElapsed, type Clock } from '@/core/clock';
import type { ImageColors } from '@/platform/imageColors.types';
import { colorChroma } from './colorMath';

/** The least chroma for a colour to tint a page: greys don't. */
const MIN_ARTWORK_CHROMA = 0.1;
const RETRY_AFTER_MS = 30_000;
const MAX_COLORS = 60;

/** The first of a cover's colours that is not grey, else its most frequent colour. */
export function pickArtworkBaseColor(colors: Partial<ImageColors>): string | null {
  const { dominant, vibrant, darkVibrant, muted, darkMuted } = colors;
  const candidates = [dominant, vibrant, darkVibrant, muted, darkMuted].filter((color) => color !== undefined);
  return candidates.find((color) => colorChroma(color) >= MIN_ARTWORK_CHROMA) ?? candidates[0] ?? null;
}

/** Null for a picture without a usable colour, and for one that could not be read. */
export type ExtractArtworkColor = (address: string) => Promise<string | null>;

/** Remembers the colour of each cover. Reads a cover once for all callers, and waits 30 seconds after a failure. */
export function createArtworkColors(extract: ExtractArtworkColor, clock: Clock) {
  /** In the order of storing: the first is the oldest. */
  const known = new Map<string, { color: string | null; readAt: number }>();
  const pending = new Map<string, Promise<string | null>>();

  async function extractAndStore(address: string): Promise<string | null> {
    const color = await extract(address).catch(() => null);
    known.delete(address);
    known.set(address, { color, readAt: clock.now() });
    const [oldest] = known.keys();
    if (known.size > MAX_COLORS && oldest !== undefined) known.delete(oldest);
    pending.delete(address);
    return color;
  }

  return {
    /** Undefined for a cover that has to be read first. */
    get(address: string): string | null | undefined {
      const entry = known.get(address);
      if (!entry) return undefined;
      const mayTryAgain = entry.color === null && hasElapsed(RETRY_AFTER_MS, entry.readAt, clock.now());
      return mayTryAgain ? undefined : entry.color;
    },
    load(address: string): Promise<string | null> {
      const loading = pending.get(address) ?? extractAndStore(address);
      pending.set(address, loading);
      return loading;
    },
  };
}
