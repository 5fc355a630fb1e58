export { DashboardAskHistoryRoute as default } from '@/shell/links/legacyRoutes';
