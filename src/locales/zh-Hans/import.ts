export default {
  placeholder: 'https://…',
  supportedSources: {
    items: {
      xiaoyuzhouTitle: '小宇宙',
      appleTitle: 'Apple Podcasts',
      youtubeTitle: 'YouTube',
    },
  },
};
