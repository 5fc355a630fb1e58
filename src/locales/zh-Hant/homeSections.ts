/*
 * Traditional Chinese text for the home sections, with a title, a description and an empty-state
 * message for each.
 */
import type english from '../en/homeSections';
import type { Translation } from '../translation';

/**
 * Section keys are identifiers and stay as they are. The empty messages for `foryou`, `myepisodes`
 * and `mypodcasts` also say what makes content appear there.
 */
export default {
  collections: {
    title: '合輯',
    description: 'Sonivex 精選的主題。',
    empty: '目前沒有合輯。',
  },
  episodes: {
    title: '熱門單集',
    description: 'Sonivex 上的熱門音訊單集。',
    empty: '目前沒有熱門單集。',
  },
  foryou: {
    title: '為你推薦',
    description: '根據你聽過的內容推薦。',
    empty: '多聽幾集，並為喜歡的單集加上星號，這裡就會出現推薦內容。',
  },
  latest: {
    title: '最新摘要',
    description: 'Sonivex 最近產生摘要的單集。',
    empty: '目前沒有新的摘要。',
  },
  myepisodes: {
    title: '更新',
    description: '你追蹤的 Podcast 推出的新單集。',
    empty: '你追蹤的 Podcast 有新單集時，會顯示在這裡。',
  },
  mypodcasts: {
    title: '我的 Podcast',
    description: '你正在追蹤的 Podcast。',
    empty: '追蹤 Podcast 後，就會顯示在這裡。',
  },
  podcasts: {
    title: '熱門 Podcast',
    description: 'Sonivex 上的熱門 Podcast。',
    empty: '目前沒有熱門 Podcast。',
  },
} satisfies Translation<typeof english>;
