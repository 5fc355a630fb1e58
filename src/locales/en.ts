/*
 * Gathers the English texts, one module for each group, into a single object. The key of a group
 * is the first part of the path by which its texts are looked up: `tabs.library` is the text
 * `library` in the group `tabs`. The groups shown here are declared `as const`, so their exact
 * wording, placeholders included, stays visible to the type checker.
 */
import common from './en/common';
import tabs from './en/tabs';
import navigationPanel from './en/navigationPanel';
import car from './en/car';
import home from './en/home';
import homeCustomize from './en/homeCustomize';
import homeSections from './en/homeSections';
import announcement from './en/announcement';
import collection from './en/collection';
import ask from './en/ask';
import library from './en/library';
import episode from './en/episode';
import chat from './en/chat';
import translation from './en/translation';
import podcast from './en/podcast';
import lists from './en/lists';
import clips from './en/clips';
import clipReview from './en/clipReview';
import shareCard from './en/shareCard';
import clipShare from './en/clipShare';
import quoteShare from './en/quoteShare';
import clipExport from './en/clipExport';
import episodeExport from './en/episodeExport';
import processExport from './en/processExport';
import exportRecords from './en/exportRecords';
import exportTasks from './en/exportTasks';
import keyboard from './en/keyboard';
import player from './en/player';
import queue from './en/queue';
import downloads from './en/downloads';
import you from './en/you';
import feedback from './en/feedback';
import upload from './en/upload';
import notifications from './en/notifications';
import settings from './en/settings';
import about from './en/about';
import appUpdate from './en/appUpdate';
import diagnostics from './en/diagnostics';
import account from './en/account';
import connections from './en/connections';
import developer from './en/developer';
import enterpriseConsole from './en/enterpriseConsole';
import search from './en/search';
import importing from './en/import';
import opmlImport from './en/opmlImport';
import trending from './en/trending';
import auth from './en/auth';
import detailAccess from './en/detailAccess';

/**
 * The shorthand makes each import's local name its key, so renaming an import also renames the
 * group and breaks the paths that start with it. `import` is a reserved word and can't name a
 * binding, which is why that module comes in as `importing` and gets its key written out; callers
 * still use `import.errors`. A new group needs both an import and an entry here, and its
 * counterpart in the other languages.
 */
export const en = {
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
