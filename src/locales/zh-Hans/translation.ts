/**
 * Maps English language names to Simplified Chinese ones. The key `Chinese` means Simplified;
 * Traditional has its own key.
 */
export default {
  languageNames: {
    English: '英语',
    Chinese: '简体中文',
    'Traditional Chinese': '繁体中文',
    Japanese: '日语',
    Korean: '韩语',
    Czech: '捷克语',
    French: '法语',
    German: '德语',
    Hindi: '印地语',
    Polish: '波兰语',
    Portuguese: '葡萄牙语',
    Russian: '俄语',
    Spanish: '西班牙语',
  },
};
