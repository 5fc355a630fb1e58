import { usePageParams } from '@/navigation/usePageParams';

/** Which episode an address opens, and at which moment. Another moment is another `key`, and so a new screen. */
export function useEpisodeAddress() {
  const { id, locate, follow, locateRequest = '', newId } = usePageParams();
  const initialLocate = readSeconds(locate);
  return {
    id: String(id),
    initialFollowPlayback: follow === '1',
    initialLocate,
    key: [id, initialLocate ?? 'default', follow ?? '0', locateRequest].join('-'),
    newId: newId === '1',
  };
}

/** Within the app it comes as a number, from a link as text. */
function readSeconds(locate: unknown): number | null {
  const text = String(locate ?? '').trim();
  return text !== '' && Number.isFinite(Number(text)) ? Number(text) : null;
}
