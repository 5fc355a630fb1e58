export { TrendingPodcastsScreen as default } from '@/features/discovery/trending/TrendingPodcastsScreen';
