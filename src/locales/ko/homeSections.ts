/*
 * Korean texts for the sections of the home screen. Each section has the same three texts, a
 * title, a description and a message for when it is empty, so they can be looked up by section key
 * alone.
 */
import type english from '../en/homeSections';
import type { Translation } from '../translation';

/**
 * Where the listener can fill a section, its `empty` text says how: `foryou` asks for more
 * listening and saving, `mypodcasts` for following a podcast.
 */
export default {
  collections: {
    title: '컬렉션',
    description: 'Sonivex가 고른 주제별 모음입니다.',
    empty: '지금은 컬렉션이 없습니다.',
  },
  episodes: {
    title: '인기 에피소드',
    description: 'Sonivex에서 인기 있는 오디오 에피소드입니다.',
    empty: '지금은 인기 에피소드가 없습니다.',
  },
  foryou: {
    title: '추천',
    description: '들은 내용을 바탕으로 한 추천입니다.',
    empty: '에피소드를 더 듣고 저장하면 추천이 표시됩니다.',
  },
  latest: {
    title: '최근 분석한 에피소드',
    description: 'Sonivex에서 최근에 분석한 에피소드입니다.',
    empty: '지금은 새로 분석한 에피소드가 없습니다.',
  },
  myepisodes: {
    title: '새 에피소드',
    description: '팔로우하는 팟캐스트의 새 에피소드입니다.',
    empty: '팔로우하는 팟캐스트의 새 에피소드가 여기에 표시됩니다.',
  },
  mypodcasts: {
    title: '내 팟캐스트',
    description: '팔로우하는 팟캐스트입니다.',
    empty: '팟캐스트를 팔로우하면 여기에 표시됩니다.',
  },
  podcasts: {
    title: '인기 팟캐스트',
    description: 'Sonivex에서 인기 있는 팟캐스트입니다.',
    empty: '지금은 인기 팟캐스트가 없습니다.',
  },
} satisfies Translation<typeof english>;
