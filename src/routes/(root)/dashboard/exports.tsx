export { LegacyExportTasksRoute as default } from '@/shell/links/legacyRoutes';
