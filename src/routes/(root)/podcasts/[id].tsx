export { PodcastDetailRoute as default } from '@/features/discovery/podcast/PodcastDetailRoute';
