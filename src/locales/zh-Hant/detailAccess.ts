/*
 * Traditional Chinese text for why an episode or podcast cannot be opened: private, taken down or
 * rate limited.
 */
import type english from '../en/detailAccess';
import type { Translation } from '../translation';

/**
 * The `SignedOut` variants add that signing in gives access to the user's own private content.
 */
export default {
  privateTitle: '無法存取',
  privateEpisode: '這一集由其他使用者匯入，並設為私人。',
  privatePodcast: '這個 Podcast 由其他使用者匯入，並設為私人。',
  privateEpisodeSignedOut: '這一集是私人內容。登入後即可查看你自己的私人內容。',
  privatePodcastSignedOut: '這個 Podcast 是私人內容。登入後即可查看你自己的私人內容。',
  copyrightTitle: '著作權限制',
  copyrightEpisode: '應著作權人要求，這一集已下架。',
  copyrightPodcast: '應著作權人要求，這個 Podcast 已下架。',
  rateLimitTitle: '操作太頻繁',
  rateLimitDescription: '請稍後再試。',
} satisfies Translation<typeof english>;
