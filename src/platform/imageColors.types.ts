/** Colours found in a picture, as "#RRGGBB"; black where the picture has none of the kind. */
export type ImageColors = {
  /** What most of the picture has. */
  dominant: string;
  vibrant: string;
  darkVibrant: string;
  muted: string;
  darkMuted: string;
};

/** Fails when the picture cannot be read. `headers` go with a request for a remote one. */
export type ReadImageColors = (address: string, headers?: Record<string, string>) => Promise<ImageColors>;
