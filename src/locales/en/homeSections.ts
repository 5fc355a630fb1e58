/**
 * Gives each home section a title, a description and a text for when it has nothing to show. The
 * keys are identifiers and need not resemble the titles: `myepisodes` is shown as "Updates". A new
 * section needs all three texts, under a path such as `homeSections.foryou.empty`. `foryou`,
 * `myepisodes` and `mypodcasts` use the empty text to say what will fill them.
 */
export default {
  collections: {
    title: 'Collections',
    description: 'Curated themes selected by Sonivex.',
    empty: 'No collections are available right now.',
  },
  episodes: {
    title: 'Popular episodes',
    description: 'Popular audio episodes across Sonivex.',
    empty: 'No popular episodes are available right now.',
  },
  foryou: {
    title: 'For you',
    description: 'Recommendations based on your listening.',
    empty: 'Listen to and save more episodes to build your recommendations.',
  },
  latest: {
    title: 'Latest',
    description: 'Episodes most recently processed by Sonivex.',
    empty: 'No newly processed episodes are available right now.',
  },
  myepisodes: {
    title: 'Updates',
    description: 'New episodes from podcasts you follow.',
    empty: 'New episodes from followed podcasts will appear here.',
  },
  mypodcasts: {
    title: 'My podcasts',
    description: 'Podcasts you currently follow.',
    empty: 'Follow a podcast to see it here.',
  },
  podcasts: {
    title: 'Popular podcasts',
    description: 'Popular podcasts across Sonivex.',
    empty: 'No popular podcasts are available right now.',
  },
} as const;
