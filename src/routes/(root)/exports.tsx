import { PlaceholderScreen } from '@/shell/PlaceholderScreen';

export default function ExportTasksRoute() {
  return <PlaceholderScreen title="exportTasks.title" />;
}
