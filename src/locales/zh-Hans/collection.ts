/*
 * Gives the Simplified Chinese texts for browsing collections, queueing their episodes and saving
 * them to a list. Saving has separate texts for when some or all of the episodes were in the list
 * before.
 */
import type english from '../en/collection';
import type { Translation } from '../translation';

/**
 * Chinese has a single plural form, so i18next picks `_other` for any count, and `_one` is there
 * to match the English keys. The `WithOneExisting` texts equal the `WithExisting` ones for the
 * same reason.
 */
export default {
  addAll: '全部加入播放队列',
  addedDescription_one: '已将 {{count}} 个单集加入播放队列',
  addedDescription_other: '已将 {{count}} 个单集加入播放队列',
  episodes_one: '{{count}} 个单集',
  episodes_other: '{{count}} 个单集',
  notFound: '无法打开这个合集',
  overline: '精选合集',
  browseDescription: '浏览 Sonivex 精选的主题',
  browseTitle: '合集',
  empty: '暂时没有合集',
  descriptionMore: '更多',
  saveToList: '保存到列表',
  saveToListDescription_one: '将这个合集的全部 {{count}} 个单集添加到你的单集列表',
  saveToListDescription_other: '将这个合集的全部 {{count}} 个单集添加到你的单集列表',
  savedToList_one: '已将 {{count}} 个单集添加到“{{name}}”',
  savedToList_other: '已将 {{count}} 个单集添加到“{{name}}”',
  savedToListWithExisting_one: '已将 {{count}} 个单集添加到“{{name}}”，另有 {{existing}} 个原本就在其中',
  savedToListWithExisting_other: '已将 {{count}} 个单集添加到“{{name}}”，另有 {{existing}} 个原本就在其中',
  savedToListWithOneExisting_one: '已将 {{count}} 个单集添加到“{{name}}”，另有 {{existing}} 个原本就在其中',
  savedToListWithOneExisting_other: '已将 {{count}} 个单集添加到“{{name}}”，另有 {{existing}} 个原本就在其中',
  alreadyAllInList: '所有单集都已在“{{name}}”中',
  showDescription: '显示合集简介',
} satisfies Translation<typeof english>;
