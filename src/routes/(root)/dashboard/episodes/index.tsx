export { LegacyEpisodesRoute as default } from '@/shell/links/legacyRoutes';
