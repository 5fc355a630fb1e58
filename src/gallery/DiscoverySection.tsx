/*
 * Draws the pieces of the home and search pages from sample records held in this module. The
 * recent searches and the chosen source filter live in state, so those two controls answer a
 * press, while the banners and the hits get callbacks that do nothing.
 */
import { useState } from 'react';
import { View } from 'react-native';
import type { EpisodeSearchHit, PodcastSearchHit } from '@/core/client/records/search';
import { AnnouncementBanner } from '@/features/discovery/home/AnnouncementBanner';
import { SearchImportCard } from '@/features/discovery/home/SearchImportCard';
import { EpisodeHitRow, PodcastHitRow } from '@/features/discovery/search/SearchRows';
import { SearchLinkCard, SearchStart } from '@/features/discovery/search/SearchStart';
import { SourceFilterBar, type SourceFilter } from '@/features/discovery/trending/SourceFilterBar';
import { Specimen } from './Specimen';

/**
 * The last entry is a tone outside the three before it, so the banner is drawn for an unfamiliar
 * word too. Each tone also serves as the announcement's id and as the key, so no tone may appear
 * twice.
 */
const tones = ['info', 'warning', 'critical', 'another'];
const nothing = () => {};

/**
 * The formatted copy wraps the matched words in em tags, and the plain title has the same words
 * without them. Here both the title and the content hold a match.
 */
const episode: EpisodeSearchHit = {
  _formatted: {
    content: 'Why is high water fifty minutes later every day, and why do some harbours get only one <em>tide</em>?',
    title: 'How <em>Tides</em> Keep Time',
  },
  content: '',
  id: 'ep-1101',
  img: '/media/covers/1101.png',
  pod_name: 'Harbour Notes',
  publish_time: 1_709_600_000,
  seq: 1101,
  title: 'How Tides Keep Time',
};
/**
 * A hit whose match lies in the description alone: the formatted name has no em tag. The same
 * record is drawn once as a list row and once as a card.
 */
const podcast: PodcastSearchHit = {
  _formatted: { description: 'Everything that the <em>tide</em> brings in.', name: 'Harbour Notes' },
  description: '',
  id: 'pod-11',
  img: '',
  last_publish_time: 0,
  name: 'Harbour Notes',
  seq: 11,
};

/** What Home and the search page are made of. */
export function DiscoverySection() {
  // The terms differ in length and script, a short word, a long phrase and Japanese, so the layout
  // has to cope with all three.
  const [recent, setRecent] = useState(['tide', 'a search for something with a rather long name in it', '朝の散歩']);
  const [filter, setFilter] = useState<SourceFilter>('all');
  return (
    <>
      <Specimen column title="Announcements by tone">
        {tones.map((tone) => (
          <AnnouncementBanner
            announcement={{
              id: tone,
              summary: 'Every chapter now comes with a short summary.',
              title: `News: ${tone}`,
              tone,
            }}
            key={tone}
            onDismiss={nothing}
            onGone={nothing}
          />
        ))}
      </Specimen>
      <Specimen column title="The ways from Home to something new">
        <SearchImportCard />
      </Specimen>
      <Specimen column title="Before a search, and for a link">
        <SearchStart
          recent={{
            // The terms come back only when the section is mounted again, because `record` does
            // nothing here.
            clear: () => setRecent([]),
            items: recent,
            record: nothing,
            // Compares by value, so a term that stood in the list twice would lose both copies.
            // Removing 'tide' from the three samples leaves the other two in their order.
            remove: (term) => setRecent(recent.filter((kept) => kept !== term)),
          }}
        />
        <SearchLinkCard url="https://feeds.example.org/a/rather/long/address/of/a/podcast/that/takes/two/lines.xml" />
      </Specimen>
      <Specimen column title="Hits">
        <View>
          <EpisodeHitRow hit={episode} isLast={false} onOpen={nothing} />
          <PodcastHitRow hit={podcast} isLast onOpen={nothing} variant="list" />
        </View>
        <PodcastHitRow hit={podcast} isLast onOpen={nothing} variant="card" />
      </Specimen>
      <Specimen title="Kinds of a chart">
        <SourceFilterBar active={filter} onChange={setFilter} />
      </Specimen>
    </>
  );
}
