import { apiClient } from '@/core/client/apiClient';
import { changeHeld } from '@/core/client/heldReplies';
import { hasValues, sendChange } from '@/core/client/lostAnswers';
import type { EpisodeDetail } from '@/core/client/records/episodes';
import type { LibraryEpisode } from '@/core/content/libraryEpisode';

/** A mark of the listener on an episode. `read` can only be taken away: opening an episode sets it. */
export type EpisodeMark = 'star' | 'complete' | 'read' | 'hide' | 'restore';

type Change = {
  send: () => Promise<unknown>;
  /** What the episode's page says afterwards. It doesn't tell whether an episode is hidden. */
  marks?: Partial<Pick<EpisodeDetail, 'completed' | 'isSeen' | 'starred'>>;
};

/** Turns the mark round. */
export async function changeEpisodeMark(mark: EpisodeMark, item: LibraryEpisode): Promise<void> {
  const { marks, send } = getChange(mark, item);
  const id = item.episode.Id;
  await sendChange(send, async () => {
    const params = { path: { episodeId: id }, query: { newId: true } };
    const { data } = await apiClient.GET('/api/no-auth/episodes/{episodeId}/detail', { params });
    return marks !== undefined && hasValues(data, marks);
  });
  changeHeld('/api/no-auth/episodes/{episodeId}/detail', (detail) =>
    detail.episode.Id === id ? { ...detail, ...marks } : detail,
  );
}

function getChange(mark: EpisodeMark, { completed, episode, starred }: LibraryEpisode): Change {
  const params = { path: { episodeId: episode.Id } };
  switch (mark) {
    case 'star': {
      const body = { isFavorite: !starred };
      return {
        marks: { starred: !starred },
        send: () => apiClient.PUT('/api/user/episodes/{episodeId}/star', { params, body }),
      };
    }
    case 'complete': {
      const body = { isCompleted: !completed };
      return {
        marks: { completed: !completed },
        send: () => apiClient.PUT('/api/user/episodes/{episodeId}/complete', { params, body }),
      };
    }
    case 'read': {
      const body = { isRead: false };
      return {
        marks: { isSeen: false },
        send: () => apiClient.PUT('/api/user/episodes/{episodeId}/read', { params, body }),
      };
    }
    case 'hide':
    case 'restore': {
      const body = { isHidden: mark === 'hide' };
      return { send: () => apiClient.PUT('/api/user/episodes/{episodeId}/hide', { params, body }) };
    }
  }
}
