export default {
  ask: '質問',
  home: 'ホーム',
  library: 'ライブラリ',
  you: 'マイページ',
};
