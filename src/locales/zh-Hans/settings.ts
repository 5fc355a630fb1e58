/**
 * Names font sizes and app languages. Each language is written in its own script, so its readers
 * can recognise it.
 */
export default {
  fontSizes: {
    small: '小',
    medium: '中',
    large: '大',
    xlarge: '特大',
  },
  appLanguages: {
    system: '跟随系统',
    en: 'English',
    'zh-Hans': '简体中文',
    'zh-Hant': '繁體中文',
    ja: '日本語',
    ko: '한국어',
  },
  androidAuto: {
    title: 'Android Auto',
  },
};
