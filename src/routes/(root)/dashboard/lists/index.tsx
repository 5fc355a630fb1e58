export { LegacyListsRoute as default } from '@/shell/links/legacyRoutes';
