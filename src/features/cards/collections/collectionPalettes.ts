type CollectionPalette = { accent: string; base: string; glow: string; soft: string };

const COLLECTION_PALETTES: CollectionPalette[] = [
  { accent: '#C1B9F5', base: '#3D376B', glow: '#8E84D6', soft: '#554E8D' },
  { accent: '#B4DCD2', base: '#2B4E49', glow: '#7EB2A7', soft: '#426B64' },
  { accent: '#E5C6A8', base: '#624834', glow: '#C49F7E', soft: '#82634A' },
  { accent: '#EBB7BF', base: '#6A3840', glow: '#CE8C96', soft: '#8A4E58' },
  { accent: '#B5D2EE', base: '#2B4662', glow: '#7EA7CE', soft: '#406285' },
  { accent: '#D7D9AA', base: '#4F5232', glow: '#B2B57F', soft: '#6D7048' },
];

/** Where the rings start, in fractions of the picture: always near the right edge, clear of the title. */
const GLOW_ANCHORS = [
  { x: 0.92, y: 0.89 },
  { x: 0.93, y: 0.14 },
  { x: 0.97, y: 0.52 },
];

/** The look of a collection follows only from its number. Neighbouring numbers look different. */
export function getCollectionLook(seq: number) {
  const count = COLLECTION_PALETTES.length;
  // The first palette is used if the number is not valid.
  const palette = COLLECTION_PALETTES[((seq % count) + count) % count] ?? COLLECTION_PALETTES[0]!;
  // Each round of palettes moves on by one anchor more, so that a palette meets all of them.
  const anchor = GLOW_ANCHORS[(Math.abs(seq) + Math.floor(Math.abs(seq) / count)) % GLOW_ANCHORS.length];
  return { palette, anchor: anchor ?? GLOW_ANCHORS[0]! };
}

/** The collection's colour, for places that use a cover's colour. */
export function getCollectionColor(seq: number): string {
  return getCollectionLook(seq).palette.base;
}
