/*
 * Japanese labels for version and build details, checked against the English group's type.
 */
import type english from '../en/about';
import type { Translation } from '../translation';

export default {
  title: 'このアプリについて',
  description: 'アプリのバージョンとビルド情報',
  version: 'バージョン',
  build: 'ビルド',
} satisfies Translation<typeof english>;
