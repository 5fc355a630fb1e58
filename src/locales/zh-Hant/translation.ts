/**
 * Maps English language names to Traditional Chinese ones. The keys are lookup names, so only the
 * values are translated.
 */
export default {
  languageNames: {
    English: '英文',
    Chinese: '簡體中文',
    'Traditional Chinese': '繁體中文',
    Japanese: '日文',
    Korean: '韓文',
    Czech: '捷克文',
    French: '法文',
    German: '德文',
    Hindi: '印地文',
    Polish: '波蘭文',
    Portuguese: '葡萄牙文',
    Russian: '俄文',
    Spanish: '西班牙文',
  },
};
