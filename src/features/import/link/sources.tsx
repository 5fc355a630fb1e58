import { Image } from 'expo-image';
import type { ParseKeys } from 'i18next';
import RssIcon from 'lucide-react-native/icons/rss';
import type { ReactNode } from 'react';
import { BrandIcon } from '@/features/cards/brands/BrandIcon';
import { YoutubeBrandIcon } from '@/features/cards/podcasts/YoutubeBrandIcon';

export const SOURCE_TILE = { borderRadius: 12, size: 38 };

export type Source = {
  key: string;
  title: ParseKeys;
  description: ParseKeys;
  example: string;
  icon: (isDark: boolean) => ReactNode;
  tile: (isDark: boolean) => string;
  /** The tile has a border. */
  framed?: boolean;
};

/** The places whose links the service knows. */
export const sources: readonly Source[] = [
  {
    key: 'apple',
    title: 'import.supportedSources.items.appleTitle',
    description: 'import.supportedSources.items.appleDescription',
    example: 'podcasts.apple.com/…',
    icon: (isDark) => <ApplePodcastsIcon color={isDark ? '#B96CE6' : '#9933CC'} />,
    tile: (isDark) => (isDark ? 'rgba(185, 108, 230, 0.14)' : 'rgba(153, 51, 204, 0.1)'),
  },
  {
    key: 'youtube',
    title: 'import.supportedSources.items.youtubeTitle',
    description: 'import.supportedSources.items.youtubeDescription',
    example: 'youtube.com/watch?v=… · youtu.be/…',
    icon: () => <YoutubeBrandIcon size={21} />,
    tile: (isDark) => (isDark ? 'rgba(255, 68, 68, 0.14)' : 'rgba(255, 0, 0, 0.08)'),
  },
  {
    key: 'xiaoyuzhou',
    title: 'import.supportedSources.items.xiaoyuzhouTitle',
    description: 'import.supportedSources.items.xiaoyuzhouDescription',
    example: 'xiaoyuzhoufm.com/…',
    icon: () => <XiaoyuzhouLogo />,
    tile: () => 'transparent',
    framed: true,
  },
  {
    key: 'rss',
    title: 'import.supportedSources.items.rssTitle',
    description: 'import.supportedSources.items.rssDescription',
    example: 'https://…/feed.xml',
    icon: (isDark) => <RssIcon color={isDark ? '#FB923C' : '#EA6A1F'} size={19} />,
    tile: (isDark) => (isDark ? 'rgba(251, 146, 60, 0.14)' : 'rgba(234, 106, 31, 0.1)'),
  },
];

/** Two waves around a small figure. */
const applePodcasts =
  'M5.6 19.2A10.4 10.4 0 1 1 18.4 19.2A.9.9 0 0 1 17.29 17.78A8.6 8.6 0 1 0 6.71 17.78A.9.9 0 0 1 5.6 19.2ZM7.1 15.42A6.6 6.6 0 1 1 16.9 15.42A.9.9 0 0 1 15.57 14.21A4.8 4.8 0 1 0 8.43 14.21A.9.9 0 0 1 7.1 15.42ZM12 8.5A2.5 2.5 0 1 1 12 13.5A2.5 2.5 0 1 1 12 8.5ZM9.3 16.3C9.3 15 10.4 14.5 12 14.5S14.7 15 14.7 16.3C14.7 17.8 14.2 20 13.9 21.3C13.7 22.3 13 22.7 12 22.7S10.3 22.3 10.1 21.3C9.8 20 9.3 17.8 9.3 16.3Z';

const ApplePodcastsIcon = ({ color }: { color: string }) => <BrandIcon color={color} path={applePodcasts} size={21} />;

const xiaoyuzhouPicture = require('../../../../assets/xyz-logo.svg');

function XiaoyuzhouLogo() {
  const { borderRadius, size } = SOURCE_TILE;
  return (
    <Image
      aria-hidden
      contentFit="cover"
      source={xiaoyuzhouPicture}
      style={{ borderRadius, height: size, width: size }}
    />
  );
}
