import { getDocumentAsync as pick, type DocumentPickerOptions, type DocumentPickerResult } from 'expo-document-picker';
import { Directory, File, Paths } from 'expo-file-system';
import { putFile, toPath } from './web/fileStore';

/** Copies the picked files to the cache directory, as Android does. */
export async function getDocumentAsync(options?: DocumentPickerOptions): Promise<DocumentPickerResult> {
  const result = await pick(options);
  if (result.canceled) return result;
  const folder = new Directory(Paths.cache, 'DocumentPicker', crypto.randomUUID());
  folder.create({ intermediates: true });
  return {
    ...result,
    assets: await Promise.all(
      result.assets.map(async (asset) => {
        const file = new File(folder, asset.name);
        await putFile(toPath(file.uri), asset.file!); // as it is: a recording may be larger than the page's memory
        return { ...asset, uri: file.uri };
      }),
    ),
  };
}
