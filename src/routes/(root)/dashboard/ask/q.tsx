export { DashboardAskQuestionRoute as default } from '@/shell/links/legacyRoutes';
