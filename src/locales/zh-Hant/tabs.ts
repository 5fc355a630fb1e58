export default {
  ask: '提問',
  home: '首頁',
  library: '資料庫',
  you: '我的',
};
