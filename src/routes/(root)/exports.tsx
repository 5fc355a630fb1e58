export { ExportTasksRoute as default } from '@/features/export/ExportTasksScreen';
