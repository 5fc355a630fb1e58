/*
 * Merges the handler maps of the service's folders into two tables, one for calls and one for
 * pages. There is no logic of its own here: each folder exports an object, and the spreads copy
 * its entries into the table. A key that occurs in two of the objects is taken from the one spread
 * later, without an error at run time, so each path should be defined in one folder only. The type
 * annotations let the compiler check the merged tables. A new group of handlers needs both its
 * import and its spread, since importing it alone adds nothing to a table.
 */
import { accessTokenRoutes } from './accounts/accessTokenRoutes';
import { accountRoutes } from './accounts/accountRoutes';
import { pushRoutes } from './accounts/pushRoutes';
import { signInRoutes } from './accounts/signInRoutes';
import { askRoutes } from './ask/askRoutes';
import { chatRoutes } from './ask/chatRoutes';
import { clipPlaybackRoutes } from './clips/clipPlaybackRoutes';
import { clipRoutes } from './clips/clipRoutes';
import { connectionRoutes } from './connections/connectionRoutes';
import { searchRoutes } from './discovery/searchRoutes';
import { trendingRoutes } from './discovery/trendingRoutes';
import { contentRoutes } from './episodes/contentRoutes';
import { episodeRoutes } from './episodes/episodeRoutes';
import { exportTaskRoutes } from './exports/exportTaskRoutes';
import { fileRoutes } from './exports/fileRoutes';
import { sendRoutes } from './exports/sendRoutes';
import { authenticationPages } from './hosted/authenticationPages';
import { notionPages } from './hosted/notionPage';
import type { AllRoutes } from './http/calls';
import type { Pages } from './http/pages';
import { linkImportRoutes } from './imports/linkImportRoutes';
import { opmlRoutes } from './imports/opmlRoutes';
import { subscriptionsPage } from './imports/subscriptionsPage';
import { uploadRoutes } from './imports/uploadRoutes';
import { libraryRoutes } from './library/libraryRoutes';
import { listContentRoutes } from './lists/listContentRoutes';
import { listRoutes } from './lists/listRoutes';
import { saveQueueRoutes } from './lists/saveQueueAsList';
import { sharedListRoutes } from './lists/sharedListRoutes';
import { feedbackFormPages } from './local/feedbackFormPage';
import { localPages } from './local/localPages';
import { sitePages } from './local/sitePages';
import { mediaPages } from './media/mediaPages';
import { mediaRoutes } from './media/mediaRoutes';
import { youtubePages } from './media/youtubePage';
import { podcastRoutes } from './podcasts/podcastRoutes';
import { processingRoutes } from './processing/processingRoutes';
import { queueRoutes } from './queue/queueRoutes';
import { settingsRoutes } from './settings/settingsRoutes';
import { translationRoutes } from './translations/translationRoutes';

/** All handlers. Look here for the folder that answers a call. */
export const routes: AllRoutes = {
  ...accessTokenRoutes,
  ...accountRoutes,
  ...askRoutes,
  ...chatRoutes,
  ...clipPlaybackRoutes,
  ...clipRoutes,
  ...connectionRoutes,
  ...contentRoutes,
  ...episodeRoutes,
  ...exportTaskRoutes,
  ...fileRoutes,
  ...libraryRoutes,
  ...linkImportRoutes,
  ...listContentRoutes,
  ...listRoutes,
  ...mediaRoutes,
  ...opmlRoutes,
  ...podcastRoutes,
  ...processingRoutes,
  ...pushRoutes,
  ...queueRoutes,
  ...saveQueueRoutes,
  ...searchRoutes,
  ...sendRoutes,
  ...settingsRoutes,
  ...sharedListRoutes,
  ...signInRoutes,
  ...translationRoutes,
  ...trendingRoutes,
  ...uploadRoutes,
};

/**
 * Pages are kept apart from the calls above because they have a type of their own, Pages instead
 * of AllRoutes. The same rule holds for the order of the spreads: where two objects share a key,
 * the later one wins. An object of pages belongs in this table even if its folder also exports
 * routes, as the media and imports folders do.
 */
export const pages: Pages = {
  ...authenticationPages,
  ...feedbackFormPages,
  ...localPages,
  ...mediaPages,
  ...notionPages,
  ...sitePages,
  ...subscriptionsPage,
  ...youtubePages,
};
