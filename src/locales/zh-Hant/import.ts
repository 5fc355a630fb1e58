export default {
  placeholder: 'https://…',
  supportedSources: {
    items: {
      appleTitle: 'Apple Podcasts',
      youtubeTitle: 'YouTube',
    },
  },
};
