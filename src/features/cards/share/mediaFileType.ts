export type FileType = { extension: string; mimeType: string; uti?: string };

export const MARKDOWN_UTI = 'net.daringfireball.markdown';

const types: Record<string, FileType> = {
  mp4: { extension: 'mp4', mimeType: 'video/mp4', uti: 'public.movie' },
  wav: { extension: 'wav', mimeType: 'audio/wav', uti: 'public.audio' },
  aac: { extension: 'aac', mimeType: 'audio/aac', uti: 'public.audio' },
  m4a: { extension: 'm4a', mimeType: 'audio/mp4', uti: 'public.audio' },
  mp3: { extension: 'mp3', mimeType: 'audio/mpeg', uti: 'public.audio' },
};

/** The type of a clip's media file, from its path in the storage, else from its address. */
export function inferMediaFileType(storagePath: string | null | undefined, address: string): FileType {
  const path = (storagePath ?? new URL(address).pathname).toLowerCase();
  const extension = /\.(mp4|m4a|mp3|wav|aac)(?:$|\?)/.exec(path)?.[1] ?? 'mp3';
  return types[extension]!;
}
