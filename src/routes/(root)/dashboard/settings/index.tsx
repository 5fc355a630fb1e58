export { LegacySettingsRoute as default } from '@/shell/links/legacyRoutes';
