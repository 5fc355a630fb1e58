import { queryClient } from '@/core/client/queryClient';
import { getQueryKey, queryKeys, readAgain } from '@/core/client/queryKeys';
import type { UserList } from '@/core/client/records/lists';

const listItems = {
  Clips: queryKeys.listClipsInf,
  Episodes: queryKeys.listEpisodesInf,
  Podcasts: getQueryKey('/api/user/lists/{id}/podcasts/inf'),
};

const invalidate = (...keys: (readonly string[])[]) => readAgain(queryClient, ...keys);

/** After a list was created or deleted. */
export const invalidateLists = () => invalidate(queryKeys.listsAll, queryKeys.listsInf);

/** After a list was changed. With `type`, its items have changed too. */
export const invalidateList = (type?: UserList['Type']) =>
  invalidate(queryKeys.listsAll, queryKeys.listsInf, queryKeys.listDetail, ...(type ? [listItems[type]] : []));
