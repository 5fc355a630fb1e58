/*
 * Korean labels for the app's version and build details, type-checked against the English object.
 */
import type english from '../en/about';
import type { Translation } from '../translation';

export default {
  title: '앱 정보',
  description: '앱 버전과 빌드 정보입니다.',
  version: '버전',
  build: '빌드',
} satisfies Translation<typeof english>;
