export { LegacyUploadRoute as default } from '@/shell/links/legacyRoutes';
