import type { World } from '../world/world';
import type { FileReply } from './replies';

/** A request outside the typed paths: pages, media, and the sign-in of the hosted service. */
interface Visit {
  world: World;
  url: URL;
  body: Buffer;
  contentType: string;
  bearer: string | null;
  /** The address that the visitor used. */
  origin: string;
}

export interface PlainReply {
  status?: number;
  type?: string;
  text: string;
  headers?: Record<string, string>;
}

/** Null sends no reply, and the visitor waits. */
export type PageReply = FileReply | PlainReply | null;
export type Page = (visit: Visit) => PageReply | Promise<PageReply>;
/** A path that ends in a slash, such as "get /media/covers/", includes everything below it. */
export type Pages = Record<string, Page>;

export const json = (value: unknown, status = 200): PlainReply => ({
  status,
  type: 'application/json',
  text: JSON.stringify(value),
});
export const notFound: PlainReply = { status: 404, text: 'Not found' };

export function findPage(pages: Pages, method: string, pathname: string): { template: string; page: Page } | null {
  const isFitting = (name: string) => {
    const [wanted, path = ''] = name.split(' ');
    return wanted === method && (path.endsWith('/') ? pathname.startsWith(path) : pathname === path);
  };
  const name = Object.keys(pages).find(isFitting);
  return name ? { template: name.split(' ')[1] ?? '', page: pages[name]! } : null;
}

const escapeHtml = (text: string) =>
  text.replaceAll('&', '&amp;').replaceAll('<', '&lt;').replaceAll('>', '&gt;').replaceAll('"', '&quot;');

/** A small page with a title, a sentence and links that look like buttons. */
export const choicePage = (title: string, text: string, links: { label: string; href: string }[]): PlainReply => ({
  type: 'text/html; charset=utf-8',
  text: `<!doctype html>
<html lang="en">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<title>${escapeHtml(title)}</title>
<style>
  body { margin: 0; min-height: 100vh; display: grid; place-items: center; background: #f4f1ea; color: #2b2723; font: 16px/1.5 system-ui, sans-serif }
  main { box-sizing: border-box; width: min(100vw - 32px, 380px); padding: 28px; border-radius: 20px; background: #fff; box-shadow: 0 12px 40px #0001 }
  h1 { margin: 0 0 8px; font-size: 22px }
  a { display: block; margin-top: 12px; padding: 13px; border-radius: 12px; background: #efeae0; color: inherit; text-align: center; text-decoration: none; font-weight: 600 }
  a:first-of-type { background: #2b2723; color: #fff }
</style>
<main>
  <h1>${escapeHtml(title)}</h1>
  <p>${escapeHtml(text)}</p>
  ${links.map(({ label, href }) => `<a href="${escapeHtml(href)}">${escapeHtml(label)}</a>`).join('\n  ')}
</main>
</html>`,
});
