/** Colours found in a picture, as "#RRGGBB". Black if there is none of that kind. */
export type ImageColors = {
  /** The most frequent colour. */
  dominant: string;
  vibrant: string;
  darkVibrant: string;
  muted: string;
  darkMuted: string;
};

/** Rejects if the picture can't be read. `headers` are sent with the request for it. */
export type ReadImageColors = (address: string, headers?: Record<string, string>) => Promise<ImageColors>;
