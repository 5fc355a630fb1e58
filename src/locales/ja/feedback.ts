/*
 * Japanese labels for sending ideas or reporting a problem, plus an error for a form that fails to
 * load.
 */
import type english from '../en/feedback';
import type { Translation } from '../translation';

export default {
  title: 'フィードバック',
  description: 'アイデアや改善点を送る',
  report: '問題を報告',
  loadError: 'フィードバックフォームを読み込めませんでした。接続を確認して、もう一度お試しください。',
} satisfies Translation<typeof english>;
