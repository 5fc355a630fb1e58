export { EpisodeDetailRoute as default } from '@/features/episode/EpisodeDetailScreen';
