export { DashboardHomeRoute as default } from '@/shell/links/legacyRoutes';
