/*
 * Gathers the Japanese texts into one object with the same group keys, in the same order, as the
 * English one. `i18n.ts` loads this module with `require` inside a getter, so its tables cost
 * nothing until `resources.ja` is first read. The load is synchronous, which lets a change to
 * Japanese take effect without waiting.
 */
import common from './ja/common';
import tabs from './ja/tabs';
import navigationPanel from './ja/navigationPanel';
import car from './ja/car';
import home from './ja/home';
import homeCustomize from './ja/homeCustomize';
import homeSections from './ja/homeSections';
import announcement from './ja/announcement';
import collection from './ja/collection';
import ask from './ja/ask';
import library from './ja/library';
import episode from './ja/episode';
import chat from './ja/chat';
import translation from './ja/translation';
import podcast from './ja/podcast';
import lists from './ja/lists';
import clips from './ja/clips';
import clipReview from './ja/clipReview';
import shareCard from './ja/shareCard';
import clipShare from './ja/clipShare';
import quoteShare from './ja/quoteShare';
import clipExport from './ja/clipExport';
import episodeExport from './ja/episodeExport';
import processExport from './ja/processExport';
import exportRecords from './ja/exportRecords';
import exportTasks from './ja/exportTasks';
import keyboard from './ja/keyboard';
import player from './ja/player';
import queue from './ja/queue';
import downloads from './ja/downloads';
import you from './ja/you';
import feedback from './ja/feedback';
import upload from './ja/upload';
import notifications from './ja/notifications';
import settings from './ja/settings';
import about from './ja/about';
import appUpdate from './ja/appUpdate';
import diagnostics from './ja/diagnostics';
import account from './ja/account';
import connections from './ja/connections';
import developer from './ja/developer';
import enterpriseConsole from './ja/enterpriseConsole';
import search from './ja/search';
import importing from './ja/import';
import opmlImport from './ja/opmlImport';
import trending from './ja/trending';
import auth from './ja/auth';
import detailAccess from './ja/detailAccess';

/**
 * Keys must match those in `en.ts`, since callers use one path for all languages: `tabs.library`
 * gives "ライブラリ" here. As in English, the shorthand turns import names into keys, and `importing`
 * is stored as `import` because the reserved word can't name a binding. With `en` as the fallback
 * language, a path that is absent here shows the English text instead of failing, so a forgotten
 * group is easy to miss on screen.
 */
export const ja = {
  common,
  tabs,
  navigationPanel,
  car,
  home,
  homeCustomize,
  homeSections,
  announcement,
  collection,
  ask,
  library,
  episode,
  chat,
  translation,
  podcast,
  lists,
  clips,
  clipReview,
  shareCard,
  clipShare,
  quoteShare,
  clipExport,
  episodeExport,
  processExport,
  exportRecords,
  exportTasks,
  keyboard,
  player,
  queue,
  downloads,
  you,
  feedback,
  upload,
  notifications,
  settings,
  about,
  appUpdate,
  diagnostics,
  account,
  connections,
  developer,
  enterpriseConsole,
  search,
  import: importing,
  opmlImport,
  trending,
  auth,
  detailAccess,
};
