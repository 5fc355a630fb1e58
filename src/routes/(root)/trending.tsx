export { TrendingScreen as default } from '@/features/discovery/trending/TrendingScreen';
