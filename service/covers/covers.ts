import type { CoverVariant } from '../catalogue/sampleEpisode';
import { notFound, type PageReply } from '../http/pages';
import { fileOf } from '../http/replies';
import { drawCover } from './coverArt';
import { encodePng } from './png';

/** Two podcasts with a bad picture server. For one the picture is missing, for the other no reply ever comes. */
const MISSING = '49';
const SILENT = '50';

/** Pictures never change, so all worlds share them. */
const drawn = new Map<string, Promise<Buffer>>();

async function draw(name: string): Promise<Buffer> {
  const [podcast, variant = 'day'] = name.split('-');
  const { size, pixels } = drawCover(Number(podcast), variant as CoverVariant);
  return encodePng(size, pixels);
}

export async function getCover(name: string): Promise<PageReply> {
  if (name === SILENT) return null;
  if (name === MISSING || !/^\d{2,4}(-(day|dawn|noon|dusk|night))?$/.test(name)) return notFound;
  const picture = drawn.get(name) ?? draw(name);
  drawn.set(name, picture);
  return fileOf('image/png', await picture);
}
