export { OfflineEpisodeRoute as default } from '@/features/library/downloads/OfflineEpisodeRoute';
