export default {
  ask: '提问',
  home: '首页',
  library: '资料库',
  you: '我的',
};
