export { LegacyEpisodeIdRoute as default } from '@/features/episode/EpisodeDetailScreen';
