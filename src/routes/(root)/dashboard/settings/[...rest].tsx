export { LegacySettingsRestRoute as default } from '@/shell/links/legacyRoutes';
