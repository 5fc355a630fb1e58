export { LegacyPodcastsRoute as default } from '@/shell/links/legacyRoutes';
