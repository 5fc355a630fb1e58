import type { GlassPageFrame } from '@/features/cards/glass/GlassPage';

/** What a tab of the import page needs: its place below the bars, and whether it is the tab in front. */
export type ImportTabFrame = GlassPageFrame & { isShown: boolean };
