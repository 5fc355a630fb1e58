/*
 * Gathers the Korean strings into one object with a key per namespace. Each module's default
 * export is bound to a local name, and that name becomes the key when the object is built. No
 * string is changed on the way: the modules' objects are nested as they are, by reference. Static
 * imports mean all the modules are evaluated before the object exists.
 */
import common from './ko/common';
import tabs from './ko/tabs';
import navigationPanel from './ko/navigationPanel';
import car from './ko/car';
import home from './ko/home';
import homeCustomize from './ko/homeCustomize';
import homeSections from './ko/homeSections';
import announcement from './ko/announcement';
import collection from './ko/collection';
import ask from './ko/ask';
import library from './ko/library';
import episode from './ko/episode';
import chat from './ko/chat';
import translation from './ko/translation';
import podcast from './ko/podcast';
import lists from './ko/lists';
import clips from './ko/clips';
import clipReview from './ko/clipReview';
import shareCard from './ko/shareCard';
import clipShare from './ko/clipShare';
import quoteShare from './ko/quoteShare';
import clipExport from './ko/clipExport';
import episodeExport from './ko/episodeExport';
import processExport from './ko/processExport';
import exportRecords from './ko/exportRecords';
import exportTasks from './ko/exportTasks';
import keyboard from './ko/keyboard';
import player from './ko/player';
import queue from './ko/queue';
import downloads from './ko/downloads';
import you from './ko/you';
import feedback from './ko/feedback';
import upload from './ko/upload';
import notifications from './ko/notifications';
import settings from './ko/settings';
import about from './ko/about';
import appUpdate from './ko/appUpdate';
import diagnostics from './ko/diagnostics';
import account from './ko/account';
import connections from './ko/connections';
import developer from './ko/developer';
import enterpriseConsole from './ko/enterpriseConsole';
import search from './ko/search';
import importing from './ko/import';
import opmlImport from './ko/opmlImport';
import trending from './ko/trending';
import auth from './ko/auth';
import detailAccess from './ko/detailAccess';

/**
 * Shorthand properties tie the key to the import name, so renaming an import also renames the
 * namespace that lookups go through. The one exception is import: the word is reserved and can't
 * name a binding, so the module is bound as importing and stored with import: importing. Adding a
 * namespace takes two edits, an import above and an entry here; with the import alone, its strings
 * never reach the object. The type is inferred from the modules.
 */
export const ko = {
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
