export { DashboardAskRoute as default } from '@/shell/links/legacyRoutes';
