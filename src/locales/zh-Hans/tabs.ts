/*
 * Simplified Chinese labels for the four tabs.
 */
import type english from '../en/tabs';
import type { Translation } from '../translation';

/**
 * Values are short nouns or verbs.
 */
export default {
  ask: '提问',
  home: '首页',
  library: '资料库',
  you: '我的',
} satisfies Translation<typeof english>;
