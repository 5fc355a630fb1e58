import { isAnswerLost } from '@/core/client/lostAnswers';
import type { ServiceClient } from '@/core/client/typedClient';
import type { Clock } from '@/core/clock';
import { noteFailure } from '@/core/noteFailure';
import type { UploadServices } from './audioUpload';

/** The waits between attempts to remove a file. */
const REMOVAL_WAITS_MS = [1000, 5000, 30_000, 120_000, 600_000];

export function createUploadCalls(client: ServiceClient, clock: Clock) {
  async function deleteUploadedFile(path: string): Promise<void> {
    await client.DELETE('/api/user/upload-audios/audio', { params: { query: { path } } });
  }

  return {
    async requestTarget({ mimeType, name }) {
      const query = { contentType: mimeType, fileName: name };
      return (await client.GET('/api/user/upload-audios/audio', { params: { query } })).data;
    },

    async removeStored(storagePath) {
      for (const wait of [...REMOVAL_WAITS_MS, null]) {
        try {
          return await deleteUploadedFile(storagePath);
        } catch (error) {
          noteFailure('upload: remove a file', error);
          if (wait !== null) await new Promise<void>((resolve) => void clock.after(wait, resolve));
        }
      }
    },

    async saveEpisode(episode) {
      await client.POST('/api/user/upload-audios', { body: { episode } });
    },

    async isSaved(storagePath) {
      // The newest come first.
      const query = { name: null, page: 0, pageSize: 20 };
      const { data } = await client.GET('/api/user/upload-audios', { params: { query } });
      return data.some(({ Link }) => Link === storagePath);
    },

    isAnswerLost,
  } satisfies Partial<UploadServices>;
}
