import { Directory, File, Paths } from 'expo-file-system';
import { authenticatedFetch } from '@/core/client/apiClient';
import { RefusalError } from '@/core/client/refusal';
import { runtimeConfig } from '@/core/runtimeConfig';
import type { Scope } from '@/core/scope';
import { i18n } from '@/locales/i18n';
import { downloadFile } from '@/platform/downloads';
import { canShareFiles, shareFile } from '@/platform/share';
import { sanitizeExportFilename } from './exportFilename';
import type { FileType } from './mediaFileType';

/** `title` names the file and heads the share sheet. */
type SharedFile = FileType & { title: string };

const png: FileType = { extension: 'png', mimeType: 'image/png', uti: 'public.png' };

/** The place of a file that is about to be handed over. One of the same name is replaced. */
function prepareExportFile({ title, extension }: SharedFile, fallbackName: string): File {
  const directory = new Directory(Paths.cache, 'sonivex-exports');
  directory.create({ intermediates: true, idempotent: true });
  return new File(directory, `${sanitizeExportFilename(title, fallbackName)}.${extension}`);
}

/** The page on which the listener has pressed. Making a file takes time, and nothing may open over the next page. */
type Page = Pick<Scope, 'isOver'>;

async function shareLocalFile(uri: string, { title, mimeType, uti }: Omit<SharedFile, 'extension'>, page: Page) {
  if (page.isOver()) return;
  if (!(await canShareFiles())) throw new Error(i18n.t('shareCard.unavailable'));
  await shareFile(uri, { dialogTitle: title, mimeType, ...(uti ? { UTI: uti } : null) });
}

export async function shareGeneratedFile(
  { contents, ...shared }: SharedFile & { contents: string | Uint8Array },
  page: Page,
) {
  const file = prepareExportFile(shared, 'sonivex-export');
  file.write(contents);
  await shareLocalFile(file.uri, shared, page);
}

type ExportRequest = SharedFile & {
  path: string;
  query: Record<string, string | number | boolean | null | undefined>;
};

/** A file that the service makes for the signed-in listener, however long that takes. */
export async function shareAuthenticatedExport({ path, query, ...shared }: ExportRequest, page: Page) {
  const address = new URL(path, runtimeConfig.apiRequestUrl);
  for (const [name, value] of Object.entries(query)) {
    if (value != null) address.searchParams.set(name, String(value));
  }
  // Only an uncompressed reply tells its length. Without it, a part of the file would pass for the whole.
  const headers = { Accept: shared.mimeType, 'Accept-Encoding': 'identity' };
  const response = await authenticatedFetch(new Request(address.toString(), { headers }));
  // A refusal comes with status 200, too. None of the files is JSON.
  if (response.headers.get('Content-Type')?.includes('json')) throw new RefusalError(await response.json());
  const contents = new Uint8Array(await response.arrayBuffer());
  if (contents.length === 0) throw new RefusalError(null);
  await shareGeneratedFile({ ...shared, contents }, page);
}

/** A public file, such as a clip's sound. */
export async function shareRemoteFile({ url, ...shared }: SharedFile & { url: string }, page: Page) {
  const file = prepareExportFile(shared, 'sonivex-media');
  await downloadFile(url, file);
  await shareLocalFile(file.uri, shared, page);
}

export async function shareImageFile({ uri, title }: { uri: string; title: string }, page: Page) {
  const image = { ...png, title };
  const file = prepareExportFile(image, 'sonivex-image');
  if (file.exists) file.delete();
  await new File(uri).copy(file);
  await shareLocalFile(file.uri, image, page);
}
