/*
 * Simplified Chinese labels for the app's version and build details.
 */
import type english from '../en/about';
import type { Translation } from '../translation';

export default {
  title: '关于',
  description: '应用版本和构建信息',
  version: '版本',
  build: '构建号',
} satisfies Translation<typeof english>;
