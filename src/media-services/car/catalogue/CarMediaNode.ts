/** One line of the car's screen. Its address in the catalogue is a `CarMediaId` (carMediaId.ts). */
export type CarMediaNode = {
  id: string;
  title: string;
  subtitle?: string;
  artwork?: string;
  /** Used if `artwork` can't be loaded. */
  fallbackArtwork?: string;
  /** It can be played. */
  playable: boolean;
  /** It opens as a folder. */
  browsable: boolean;
  icon?: 'updates' | 'star' | 'podcasts' | 'list' | 'stack' | 'download' | 'clock';
  /** On Home: title and folder of its section. */
  group?: string;
  groupId?: string;
};

export type NodePage = {
  nodes: CarMediaNode[];
  hasMore: boolean;
  /** It could not be loaded, and is shown as empty. */
  hasFailed?: true;
};

export const folderNode = (id: string, title: string, icon?: CarMediaNode['icon']): CarMediaNode => ({
  ...{ id, title, icon },
  playable: false,
  browsable: true,
});

type Texts = {
  title: string;
  /** Joined in one line; empty ones are left out. */
  subtitle?: (string | null | undefined)[];
  artwork?: string | null;
  fallbackArtwork?: string | null;
};

export function playableNode(id: string, { artwork, fallbackArtwork, subtitle = [], title }: Texts): CarMediaNode {
  return {
    ...{ id, title },
    subtitle: subtitle.filter(Boolean).join(' · ') || undefined,
    artwork: artwork || undefined,
    fallbackArtwork: fallbackArtwork && fallbackArtwork !== artwork ? fallbackArtwork : undefined,
    playable: true,
    browsable: false,
  };
}
