import { Buffer } from 'node:buffer';
import { readdirSync, readFileSync } from 'node:fs';
import { get } from 'node:http';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import type { CanvasKit, Image } from 'canvaskit-wasm';
import { findImageColors } from '../../src/platform/web/findImageColors';
import { projectFolder } from '../../tools/projectFolder';

const assets = join(projectFolder, 'assets');

/** Loads the pictures that a page shows: covers from the local service, the app's own ones, and files. */
export class Images {
  #loaded = new Map<string, Promise<Image | null>>();

  constructor(private kit: CanvasKit) {}

  load(uri: string): Promise<Image | null> {
    const known = this.#loaded.get(uri);
    if (known) return known;
    const loading = readBytes(uri)
      .then((bytes) =>
        bytes[0] === LESS_THAN ? this.#draw(Buffer.from(bytes).toString()) : this.kit.MakeImageFromEncoded(bytes),
      )
      .catch(() => null);
    this.#loaded.set(uri, loading);
    return loading;
  }

  /** The main colours of a picture, as the phone's library finds them. */
  async readColors(uri: string) {
    const { kit } = this;
    const image = await this.load(uri);
    if (!image) throw new Error(`No picture at ${uri}`);
    const surface = kit.MakeSurface(SAMPLE_SIZE, SAMPLE_SIZE)!;
    const [width, height] = [image.width(), image.height()];
    const all = kit.XYWHRect(0, 0, SAMPLE_SIZE, SAMPLE_SIZE);
    const canvas = surface.getCanvas();
    canvas.drawImageRect(image, kit.XYWHRect(0, 0, width, height), all, new kit.Paint());
    const format = { colorType: kit.ColorType.RGBA_8888, alphaType: kit.AlphaType.Unpremul };
    const size = { width: SAMPLE_SIZE, height: SAMPLE_SIZE, colorSpace: kit.ColorSpace.SRGB };
    const pixels = canvas.readPixels(0, 0, { ...format, ...size }) as Uint8Array;
    surface.delete();
    return { platform: 'android', ...findImageColors(pixels) };
  }

  /** A drawing of the app's own: shapes in plain colours. */
  #draw(svg: string): Image | null {
    const { kit } = this;
    const [, width, height] = /viewBox="0 0 ([\d.]+) ([\d.]+)"/.exec(svg)!.map(Number) as [number, number, number];
    const surface = kit.MakeSurface(width, height)!;
    const canvas = surface.getCanvas();
    for (const [, name, attributes] of svg.matchAll(/<(path|rect|circle) ([^>]*)\/>/g)) {
      const read = (attribute: string) => new RegExp(`(?:^|\\s)${attribute}="([^"]*)"`).exec(attributes!)?.[1];
      const size = (attribute: string) => Number(read(attribute) ?? 0);
      for (const style of ['fill', 'stroke'] as const) {
        const color = read(style);
        if (!color?.startsWith('#')) continue;
        const paint = new kit.Paint();
        paint.setAntiAlias(true);
        paint.setColor(kit.parseColorString(color));
        paint.setStyle(style === 'fill' ? kit.PaintStyle.Fill : kit.PaintStyle.Stroke);
        paint.setStrokeWidth(size('stroke-width'));
        if (name === 'rect') canvas.drawRect(kit.XYWHRect(0, 0, size('width'), size('height')), paint);
        else if (name === 'circle') canvas.drawCircle(size('cx'), size('cy'), size('r'), paint);
        else canvas.drawPath(kit.Path.MakeFromSVGString(read('d')!)!, paint);
        paint.delete();
      }
    }
    return surface.makeImageSnapshot();
  }
}

/** Colours are counted in a picture of this width and height. */
const SAMPLE_SIZE = 48;
/** A drawing begins with "<". */
const LESS_THAN = 60;

async function readBytes(uri: string): Promise<Uint8Array> {
  if (/^https?:/.test(uri)) return fetchBytes(uri.replace(/^https/, 'http'));
  if (uri.startsWith('data:')) return Uint8Array.from(atob(uri.split(',')[1]!), (letter) => letter.charCodeAt(0));
  const isOwn = uri.startsWith('file:///android_asset/') || !uri.includes('/');
  return readFileSync(isOwn ? findOwn(uri) : fileURLToPath(uri));
}

/** The build names a picture after its path, without any sign but letters and digits. */
function findOwn(uri: string): string {
  const name = uri
    .split('/')
    .at(-1)!
    .replace(/\.\w+$/, '');
  const nameOf = (file: string) =>
    `assets_${file
      .replace(/\.\w+$/, '')
      .replace(/[^a-z0-9_]/gi, '')
      .toLowerCase()}`;
  return join(
    assets,
    readdirSync(assets).find((file) => nameOf(file) === name)!,
  );
}

const fetchBytes = (url: string) =>
  new Promise<Uint8Array>((resolve, reject) => {
    const chunks: Uint8Array[] = [];
    get(url, (reply) => {
      reply.on('data', (chunk: Uint8Array) => chunks.push(chunk));
      reply.on('end', () => {
        const bytes = new Uint8Array(chunks.reduce((sum, { length }) => sum + length, 0));
        chunks.reduce((at, chunk) => (bytes.set(chunk, at), at + chunk.length), 0);
        resolve(bytes);
      });
    }).on('error', reject);
  });
