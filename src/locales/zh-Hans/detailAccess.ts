/*
 * Simplified Chinese messages for an episode or podcast page that can't be shown. Signed-out
 * visitors get their own texts, because signing in may reveal private content of theirs.
 */
import type english from '../en/detailAccess';
import type { Translation } from '../translation';

export default {
  privateTitle: '无法访问',
  privateEpisode: '这个单集由其他用户导入，并设为私密',
  privatePodcast: '这个播客由其他用户导入，并设为私密',
  privateEpisodeSignedOut: '这个单集是私密内容。登录后可查看你自己的私密内容。',
  privatePodcastSignedOut: '这个播客是私密内容。登录后可查看你自己的私密内容。',
  copyrightTitle: '版权限制',
  copyrightEpisode: '应版权方要求，这个单集已下架',
  copyrightPodcast: '应版权方要求，这个播客已下架',
  rateLimitTitle: '访问太频繁',
  rateLimitDescription: '请稍后再试',
} satisfies Translation<typeof english>;
