export type MindmapBranchColors = {
  border: string;
  /** The card of an entry below the first level. */
  card: string;
  /** The card of an entry of the first level. */
  cardStrong: string;
  line: string;
  /** The pill that leads into the transcript. */
  locate: string;
  locateText: string;
};

const toColors = (
  border: string,
  card: string,
  cardStrong: string,
  line: string,
  locate: string,
  locateText: string,
): MindmapBranchColors => ({ border, card, cardStrong, line, locate, locateText });

/** The same hue stands at the same place in both lists: rose, violet, blue, teal, green, olive, amber. */
const mindmapColors = {
  light: [
    toColors('#E8CDDC', '#F9F0F0', '#F5E9EC', '#B8679F', '#EEDAE3', '#804A72'),
    toColors('#DAD1EA', '#F4F0F4', '#EFEAF2', '#8A72CC', '#E4DCEE', '#62518F'),
    toColors('#CBD6E7', '#F0F2F3', '#E9EDF1', '#5D84C2', '#D9E1EB', '#455D88'),
    toColors('#C2DCDD', '#EEF4F0', '#E5EFED', '#3F95A3', '#D2E5E4', '#2F616D'),
    toColors('#C6DDCF', '#EFF4EC', '#E7EFE7', '#4E9877', '#D6E5DA', '#386353'),
    toColors('#D6DEC0', '#F3F4E8', '#EEF0E0', '#7E9C49', '#E1E6CF', '#556637'),
    toColors('#EBD8BC', '#F9F3E7', '#F6EDDF', '#C08A3E', '#F0E2CC', '#7C5B31'),
  ],
  dark: [
    toColors('#674865', '#332638', '#3E2E42', '#D08BBE', '#583E58', '#DDACCF'),
    toColors('#564C74', '#2D273D', '#363049', '#A795E2', '#4A4264', '#C0B3E8'),
    toColors('#455170', '#28293C', '#2F3247', '#80A2D9', '#3D4661', '#A5BCE2'),
    toColors('#3D5966', '#252B38', '#2B3642', '#6BB4C0', '#364C59', '#96C9D1'),
    toColors('#405B53', '#262C33', '#2C363A', '#72B895', '#384D4A', '#94C9AE'),
    toColors('#535B43', '#2C2C2D', '#353732', '#A1BA6D', '#484E3D', '#B8CA90'),
    toColors('#6A533C', '#342A2C', '#40332F', '#D8A65E', '#5B4738', '#E1BB84'),
  ],
} as const satisfies Record<'light' | 'dark', readonly MindmapBranchColors[]>;

/** `colorIndex` grows with each sibling and may be larger than the palette, which then starts again. */
export function getMindmapBranchColors(isDark: boolean, colorIndex: number): MindmapBranchColors {
  const palette: readonly MindmapBranchColors[] = mindmapColors[isDark ? 'dark' : 'light'];
  const colors = palette[colorIndex % palette.length];
  if (!colors) throw new Error('Mindmap palette is empty');
  return colors;
}
