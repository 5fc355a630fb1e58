/*
 * Gathers the Traditional Chinese strings into one object, with one key for each area of the app.
 * Every area lives in its own module under zh-Hant, and its default export becomes the value of
 * the key. The imports are static, so loading this module loads all of them. A new area needs both
 * an import and an entry in the object; with the import alone, its strings would not be reachable
 * from here.
 */
import common from './zh-Hant/common';
import tabs from './zh-Hant/tabs';
import navigationPanel from './zh-Hant/navigationPanel';
import car from './zh-Hant/car';
import home from './zh-Hant/home';
import homeCustomize from './zh-Hant/homeCustomize';
import homeSections from './zh-Hant/homeSections';
import announcement from './zh-Hant/announcement';
import collection from './zh-Hant/collection';
import ask from './zh-Hant/ask';
import library from './zh-Hant/library';
import episode from './zh-Hant/episode';
import chat from './zh-Hant/chat';
import translation from './zh-Hant/translation';
import podcast from './zh-Hant/podcast';
import lists from './zh-Hant/lists';
import clips from './zh-Hant/clips';
import clipReview from './zh-Hant/clipReview';
import shareCard from './zh-Hant/shareCard';
import clipShare from './zh-Hant/clipShare';
import quoteShare from './zh-Hant/quoteShare';
import clipExport from './zh-Hant/clipExport';
import episodeExport from './zh-Hant/episodeExport';
import processExport from './zh-Hant/processExport';
import exportRecords from './zh-Hant/exportRecords';
import exportTasks from './zh-Hant/exportTasks';
import keyboard from './zh-Hant/keyboard';
import player from './zh-Hant/player';
import queue from './zh-Hant/queue';
import downloads from './zh-Hant/downloads';
import you from './zh-Hant/you';
import feedback from './zh-Hant/feedback';
import upload from './zh-Hant/upload';
import notifications from './zh-Hant/notifications';
import settings from './zh-Hant/settings';
import about from './zh-Hant/about';
import appUpdate from './zh-Hant/appUpdate';
import diagnostics from './zh-Hant/diagnostics';
import account from './zh-Hant/account';
import connections from './zh-Hant/connections';
import developer from './zh-Hant/developer';
import enterpriseConsole from './zh-Hant/enterpriseConsole';
import search from './zh-Hant/search';
import importing from './zh-Hant/import';
import opmlImport from './zh-Hant/opmlImport';
import trending from './zh-Hant/trending';
import auth from './zh-Hant/auth';
import detailAccess from './zh-Hant/detailAccess';

/**
 * A string is found by area and then by its own key: `zhHant.tabs.home` is 首頁. `import` is a
 * reserved word and cannot name a local binding, so that module comes in as `importing`, but it is
 * allowed as a property name and the key stays `import`. Some areas, such as `clips`, hold an
 * empty object.
 */
export const zhHant = {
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
