/*
 * Simplified Chinese text for the home sections. Each section has a title, a description and a
 * message for when it has nothing to show.
 */
import type english from '../en/homeSections';
import type { Translation } from '../translation';

/**
 * `satisfies` checks the strings against the English shape and keeps this object's own type.
 */
export default {
  collections: {
    title: '合集',
    description: 'Sonivex 精选的主题',
    empty: '暂时没有合集',
  },
  episodes: {
    title: '热门单集',
    description: 'Sonivex 上热门的音频单集',
    empty: '暂时没有热门单集',
  },
  foryou: {
    title: '为你推荐',
    description: '根据你的收听内容推荐',
    empty: '多听一些单集、多加星标，这里就会出现为你推荐的内容',
  },
  latest: {
    title: '最新解析',
    description: 'Sonivex 最近解析的单集',
    empty: '暂时没有新解析的单集',
  },
  myepisodes: {
    title: '更新',
    description: '你订阅的播客发布的新单集',
    empty: '你订阅的播客有新单集时，会显示在这里',
  },
  mypodcasts: {
    title: '我的播客',
    description: '你订阅的播客',
    empty: '订阅播客后，会显示在这里',
  },
  podcasts: {
    title: '热门播客',
    description: 'Sonivex 上热门的播客',
    empty: '暂时没有热门播客',
  },
} satisfies Translation<typeof english>;
