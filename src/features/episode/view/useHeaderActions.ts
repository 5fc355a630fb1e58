import { useLatestCallbacks } from '@/ui/rendering/useLatestCallbacks';
import { useSameWhileEqual } from '@/ui/rendering/useSameWhileEqual';
import type { EpisodeHeaderActions } from './episodeViewProps';

/** What the header offers, the same object while it offers the same. */
export function useHeaderActions(props: EpisodeHeaderActions): EpisodeHeaderActions {
  const latest = useLatestCallbacks({
    onChat: () => props.onChat?.(),
    onExport: () => props.onExport?.(),
    onShareEpisode: () => props.onShareEpisode?.(),
    onToggleStar: () => props.onToggleStar?.(),
    onTranslate: () => props.onTranslate?.(),
    podcastDestination: () => props.podcastDestination?.(),
  });
  return useSameWhileEqual({
    language: props.language,
    source: props.source,
    starLoading: props.starLoading,
    starred: props.starred,
    translationActive: props.translationActive,
    translationLoading: props.translationLoading,
    onChat: props.onChat && latest.onChat,
    onExport: props.onExport && latest.onExport,
    onShareEpisode: props.onShareEpisode && latest.onShareEpisode,
    onToggleStar: props.onToggleStar && latest.onToggleStar,
    onTranslate: props.onTranslate && latest.onTranslate,
    podcastDestination: props.podcastDestination && latest.podcastDestination,
  });
}
