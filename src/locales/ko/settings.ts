/**
 * Korean labels for settings; each language name stands in its own script, so its speakers can
 * find it in any interface language.
 */
export default {
  fontSizes: {
    small: '작게',
    medium: '보통',
    large: '크게',
    xlarge: '아주 크게',
  },
  appLanguages: {
    system: '시스템 설정',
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
