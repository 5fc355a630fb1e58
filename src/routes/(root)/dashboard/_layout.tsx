export { DashboardCompatibilityLayout as default } from '@/shell/links/DashboardCompatibilityLayout';
