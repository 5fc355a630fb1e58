export default {
  placeholder: 'https://…',
  supportedSources: {
    items: {
      xiaoyuzhouTitle: '샤오위저우 (Xiaoyuzhou)',
      appleTitle: 'Apple Podcasts',
      youtubeTitle: 'YouTube',
    },
  },
};
