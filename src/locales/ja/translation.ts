/**
 * Maps English language names to Japanese ones. Keys must match exactly, including the space in
 * 'Traditional Chinese'; plain Chinese gives 簡体字中国語, the simplified form.
 */
export default {
  languageNames: {
    English: '英語',
    Chinese: '簡体字中国語',
    'Traditional Chinese': '繁体字中国語',
    Japanese: '日本語',
    Korean: '韓国語',
    Czech: 'チェコ語',
    French: 'フランス語',
    German: 'ドイツ語',
    Hindi: 'ヒンディー語',
    Polish: 'ポーランド語',
    Portuguese: 'ポルトガル語',
    Russian: 'ロシア語',
    Spanish: 'スペイン語',
  },
};
