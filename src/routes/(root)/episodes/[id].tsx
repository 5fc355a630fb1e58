export { EpisodeDetailRoute as default } from '@/features/episode/EpisodeDetailRoute';
