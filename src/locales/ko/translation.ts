/**
 * Maps English language names to Korean ones; the two forms of Chinese are told apart in brackets.
 */
export default {
  languageNames: {
    English: '영어',
    Chinese: '중국어(간체)',
    'Traditional Chinese': '중국어(번체)',
    Japanese: '일본어',
    Korean: '한국어',
    Czech: '체코어',
    French: '프랑스어',
    German: '독일어',
    Hindi: '힌디어',
    Polish: '폴란드어',
    Portuguese: '포르투갈어',
    Russian: '러시아어',
    Spanish: '스페인어',
  },
};
