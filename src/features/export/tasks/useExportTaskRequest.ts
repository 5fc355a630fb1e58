import { randomUUID } from 'expo-crypto';
import { useRef } from 'react';
import { apiClient } from '@/core/client/apiClient';
import { repeatIfLost } from '@/core/client/lostAnswers';
import type { NewExportTask } from '@/core/client/paths/exports';
import { readRefusal } from '@/core/client/refusal';

/** Asks the service for an export that it runs by itself. */
export function useExportTaskRequest() {
  // The service may have made a task whose reply never came. With the same id it doesn't make another.
  const requestId = useRef<string>(undefined);
  return async (task: Omit<NewExportTask, 'requestId'>) => {
    const body = { input: { ...task, requestId: (requestId.current ??= randomUUID()) } };
    try {
      return (await repeatIfLost(() => apiClient.POST('/api/user/episode-export-tasks', { body }))).data;
    } catch (error) {
      if (readRefusal(error)) requestId.current = undefined;
      throw error;
    }
  };
}
