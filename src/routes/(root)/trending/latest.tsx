export { LatestEpisodesScreen as default } from '@/features/discovery/trending/LatestEpisodesScreen';
