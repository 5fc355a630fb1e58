/*
 * Traditional Chinese labels for the app's version and build.
 */
import type english from '../en/about';
import type { Translation } from '../translation';

/**
 * Checked against the English shape.
 */
export default {
  title: '關於',
  description: 'App 版本與組建資訊。',
  version: '版本',
  build: '組建編號',
} satisfies Translation<typeof english>;
