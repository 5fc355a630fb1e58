export { LegacyEpisodeIdRoute as default } from '@/features/episode/EpisodeDetailRoute';
