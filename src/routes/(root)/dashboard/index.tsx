export { DashboardIndexRoute as default } from '@/shell/links/legacyRoutes';
