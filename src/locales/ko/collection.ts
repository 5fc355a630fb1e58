/*
 * Gives the Korean texts for browsing collections, queueing their episodes and saving them to a
 * list. The caller fills in `count`, `name` and `existing`, and `count` also picks the plural
 * suffix of the key.
 */
import type english from '../en/collection';
import type { Translation } from '../translation';

/**
 * Korean has a single plural form, so i18next picks the `_other` text even for a count of 1. The
 * `_one` texts repeat it because the English type demands those keys. Change both texts of a pair
 * together.
 */
export default {
  addAll: '모두 대기열에 추가',
  addedDescription_one: '에피소드 {{count}}개를 재생 대기열에 추가했습니다',
  addedDescription_other: '에피소드 {{count}}개를 재생 대기열에 추가했습니다',
  episodes_one: '에피소드 {{count}}개',
  episodes_other: '에피소드 {{count}}개',
  notFound: '이 컬렉션을 볼 수 없습니다.',
  overline: '엄선한 컬렉션',
  browseDescription: 'Sonivex가 엄선한 주제를 둘러보세요.',
  browseTitle: '컬렉션',
  empty: '지금은 컬렉션이 없습니다.',
  descriptionMore: '더 보기',
  saveToList: '목록에 저장',
  saveToListDescription_one: '이 컬렉션의 에피소드 {{count}}개를 모두 내 에피소드 목록에 추가합니다.',
  saveToListDescription_other: '이 컬렉션의 에피소드 {{count}}개를 모두 내 에피소드 목록에 추가합니다.',
  savedToList_one: '에피소드 {{count}}개를 “{{name}}”에 추가했습니다',
  savedToList_other: '에피소드 {{count}}개를 “{{name}}”에 추가했습니다',
  savedToListWithExisting_one: '에피소드 {{count}}개를 “{{name}}”에 추가했습니다. {{existing}}개는 이미 있었습니다.',
  savedToListWithExisting_other: '에피소드 {{count}}개를 “{{name}}”에 추가했습니다. {{existing}}개는 이미 있었습니다.',
  savedToListWithOneExisting_one: '에피소드 {{count}}개를 “{{name}}”에 추가했습니다. {{existing}}개는 이미 있었습니다.',
  savedToListWithOneExisting_other:
    '에피소드 {{count}}개를 “{{name}}”에 추가했습니다. {{existing}}개는 이미 있었습니다.',
  alreadyAllInList: '모든 에피소드가 이미 “{{name}}”에 있습니다',
  showDescription: '컬렉션 설명 보기',
} satisfies Translation<typeof english>;
