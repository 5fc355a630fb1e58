/*
 * Lists the sample podcasts, each with its episodes attached, so that one array leads to both.
 * Eight shows are written out, and twenty more are made from the field recordings and spread in at
 * the end. A show owns its number and its rhythm, while the episodes come from the lists in the
 * episodes folder.
 */
import type { PodcastRecord } from '@/core/client/records/podcasts';
import {
  familyTape,
  fieldRecordings,
  morningWalk,
  nightTrain,
  openWindow,
  paperAndInk,
  slowKitchen,
} from './episodes/otherShows';
import { harbourNotes } from './episodes/harbourNotes';
import type { SampleEpisode } from './sampleEpisode';

export interface SamplePodcast {
  /**
   * Must match the hundreds of its episodes' numbers: show 16 holds 1601 to 1603.
   */
  seq: number;
  name: string;
  /**
   * Null for a show that names no owner, as number 15 does.
   */
  owner: string | null;
  about: string | null;
  genre: string;
  /**
   * May be empty, as for show 17, so code can't count on a first episode.
   */
  episodes: SampleEpisode[];
  /** Days between two episodes. */
  rhythm: number;
  /**
   * Record fields that the sample states itself, such as a Url made only of spaces or another
   * Source.
   */
  record?: Partial<PodcastRecord>;
}

/**
 * Makes one show around each recording. The start at 31 must equal the one used for the episode
 * numbers: index 0 gives show 31 with episode 3101, and index 19 gives show 50 with episode 5001.
 * The word "twenty" in the description is fixed text, so it has to change when a place is added or
 * removed.
 */
const fieldRecordingShows = fieldRecordings.map((episode, index): SamplePodcast => ({
  seq: 31 + index,
  name: `Field Recordings ${index + 1}`,
  owner: 'Field Recordings Collective',
  about: `One place, one microphone, no words. Number ${index + 1} of twenty: ${episode.title}.`,
  genre: 'Nature',
  episodes: [episode],
  rhythm: 1,
}));

/** Search finds "tide" in three of these descriptions, and "lamp" in none of the episodes. */
export const samplePodcasts: SamplePodcast[] = [
  {
    seq: 11,
    name: 'Harbour Notes',
    owner: 'Ada Berg and Jonas Field',
    about:
      'Two friends, one small harbour and everything that the tide brings in. Ada Berg and Jonas Field talk to pilots, cooks, boatbuilders and people who simply watch the water.',
    genre: 'Society & Culture',
    episodes: harbourNotes,
    rhythm: 3,
    record: { Url: 'https://harbournotes.example.com' },
  },
  {
    seq: 12,
    name: 'The Slow Kitchen',
    owner: 'Ruth Calder',
    about:
      'Food that takes its time, and the conversations you have while it does. One pot, one guest and one good question every week.',
    genre: 'Food',
    episodes: slowKitchen,
    rhythm: 7,
    record: { Url: 'https://slowkitchen.example.com' },
  },
  {
    seq: 13,
    name: 'Night Train Stories',
    owner: 'Emil Varga',
    about: 'Short stories for the hours between two stations. Switch on the reading lamp, lean back and let it rattle.',
    genre: 'Fiction',
    episodes: nightTrain,
    rhythm: 14,
    record: { Url: 'https://nighttrain.example.com' },
  },
  {
    seq: 14,
    name: 'Paper and Ink',
    owner: 'Paper and Ink',
    about: null,
    genre: 'Arts',
    episodes: paperAndInk,
    rhythm: 5,
    record: { Url: '   ' },
  },
  {
    seq: 15,
    name: 'Open Window Talks',
    owner: null,
    about: 'People who know one thing really well, filmed at an open window. The street joins in.',
    genre: 'Education',
    episodes: openWindow,
    rhythm: 6,
    record: { Source: 'youtube', Url: 'https://openwindow.example.com' },
  },
  {
    seq: 16,
    name: 'Family Tape',
    owner: 'Mira Holm',
    about: 'Recordings from the kitchen table. Only for us.',
    genre: 'Kids & Family',
    episodes: familyTape,
    rhythm: 40,
  },
  {
    seq: 17,
    name: 'Empty Shelf',
    owner: 'Lotte Brandt',
    about: 'Coming soon: a podcast about the books that nobody borrows.',
    genre: 'Arts',
    episodes: [],
    rhythm: 7,
  },
  {
    seq: 18,
    name: '朝の散歩',
    owner: '森田ゆき',
    about: '毎朝ひとつ、小さな町を歩きます。聞こえてくる音と、出会った人の話をお届けします。',
    genre: 'Places & Travel',
    episodes: morningWalk,
    rhythm: 7,
    record: { Url: 'https://asanosanpo.example.com' },
  },
  ...fieldRecordingShows,
];
