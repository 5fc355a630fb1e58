import { Fragment } from 'react';
import { PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { ExportTaskDivider, ExportTaskRowSkeleton } from './ExportTaskRow';

export const ExportTaskListSkeleton = ({ count = 3 }: { count?: number }) => (
  <PlaceholderGroup accessible testID="export-task-list-skeleton">
    {Array.from({ length: count }, (_, index) => (
      <Fragment key={index}>
        {index > 0 && <ExportTaskDivider />}
        <ExportTaskRowSkeleton />
      </Fragment>
    ))}
  </PlaceholderGroup>
);
