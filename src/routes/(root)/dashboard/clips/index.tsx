export { LegacyClipsRoute as default } from '@/shell/links/legacyRoutes';
