/*
 * Joins the Simplified Chinese tables of the separate areas into one object. Each table becomes a
 * branch under its area's name, so the `open` text of `announcement` sits at the path
 * `announcement.open`. The tables are plain data, and nothing is merged or changed here: two areas
 * can use the same key, such as `title`, without a clash.
 */
import common from './zh-Hans/common';
import tabs from './zh-Hans/tabs';
import navigationPanel from './zh-Hans/navigationPanel';
import car from './zh-Hans/car';
import home from './zh-Hans/home';
import homeCustomize from './zh-Hans/homeCustomize';
import homeSections from './zh-Hans/homeSections';
import announcement from './zh-Hans/announcement';
import collection from './zh-Hans/collection';
import ask from './zh-Hans/ask';
import library from './zh-Hans/library';
import episode from './zh-Hans/episode';
import chat from './zh-Hans/chat';
import translation from './zh-Hans/translation';
import podcast from './zh-Hans/podcast';
import lists from './zh-Hans/lists';
import clips from './zh-Hans/clips';
import clipReview from './zh-Hans/clipReview';
import shareCard from './zh-Hans/shareCard';
import clipShare from './zh-Hans/clipShare';
import quoteShare from './zh-Hans/quoteShare';
import clipExport from './zh-Hans/clipExport';
import episodeExport from './zh-Hans/episodeExport';
import processExport from './zh-Hans/processExport';
import exportRecords from './zh-Hans/exportRecords';
import exportTasks from './zh-Hans/exportTasks';
import keyboard from './zh-Hans/keyboard';
import player from './zh-Hans/player';
import queue from './zh-Hans/queue';
import downloads from './zh-Hans/downloads';
import you from './zh-Hans/you';
import feedback from './zh-Hans/feedback';
import upload from './zh-Hans/upload';
import notifications from './zh-Hans/notifications';
import settings from './zh-Hans/settings';
import about from './zh-Hans/about';
import appUpdate from './zh-Hans/appUpdate';
import diagnostics from './zh-Hans/diagnostics';
import account from './zh-Hans/account';
import connections from './zh-Hans/connections';
import developer from './zh-Hans/developer';
import enterpriseConsole from './zh-Hans/enterpriseConsole';
import search from './zh-Hans/search';
import importing from './zh-Hans/import';
import opmlImport from './zh-Hans/opmlImport';
import trending from './zh-Hans/trending';
import auth from './zh-Hans/auth';
import detailAccess from './zh-Hans/detailAccess';

/**
 * A new area needs both an import above and an entry here; an import alone adds no texts. With the
 * shorthand form the imported name is also the key, so renaming an import moves all its texts to
 * another path. `import` is a reserved word and can't name a variable, which is why that table is
 * imported as `importing` and given its key by hand. The order of entries has no effect on
 * lookups.
 */
export const zhHans = {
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
