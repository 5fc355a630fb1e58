export default {
  placeholder: 'https://…',
  supportedSources: {
    items: {
      xiaoyuzhouTitle: '小宇宙（Xiaoyuzhou）',
      appleTitle: 'Apple Podcasts',
      youtubeTitle: 'YouTube',
    },
  },
};
