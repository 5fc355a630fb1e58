/*
 * Traditional Chinese text for curated collections: browsing them, queueing their episodes and
 * saving them to a list.
 */
import type english from '../en/collection';
import type { Translation } from '../translation';

/**
 * i18next picks the `_one` or `_other` key from `count`. Chinese has only the `other` plural
 * category, and both forms carry the same text here. With `count` 3, `existing` 2 and `name` AI,
 * `savedToListWithExisting_other` reads 已將 3 集加入「AI」，另有 2 集原本就在清單中.
 */
export default {
  addAll: '全部加入待播清單',
  addedDescription_one: '已將 {{count}} 集加入待播清單',
  addedDescription_other: '已將 {{count}} 集加入待播清單',
  episodes_one: '{{count}} 集',
  episodes_other: '{{count}} 集',
  notFound: '無法開啟這個合輯',
  overline: '精選合輯',
  browseDescription: '瀏覽 Sonivex 精選的主題。',
  browseTitle: '合輯',
  empty: '目前沒有合輯。',
  descriptionMore: '更多',
  saveToList: '儲存到清單',
  saveToListDescription_one: '將這個合輯的 {{count}} 集全部加入你的單集清單。',
  saveToListDescription_other: '將這個合輯的 {{count}} 集全部加入你的單集清單。',
  savedToList_one: '已將 {{count}} 集加入「{{name}}」',
  savedToList_other: '已將 {{count}} 集加入「{{name}}」',
  savedToListWithExisting_one: '已將 {{count}} 集加入「{{name}}」，另有 {{existing}} 集原本就在清單中',
  savedToListWithExisting_other: '已將 {{count}} 集加入「{{name}}」，另有 {{existing}} 集原本就在清單中',
  savedToListWithOneExisting_one: '已將 {{count}} 集加入「{{name}}」，另有 {{existing}} 集原本就在清單中',
  savedToListWithOneExisting_other: '已將 {{count}} 集加入「{{name}}」，另有 {{existing}} 集原本就在清單中',
  alreadyAllInList: '所有單集都已經在「{{name}}」中',
  showDescription: '顯示合輯說明',
} satisfies Translation<typeof english>;
