import type english from '../en/detailAccess';
import type { Translation } from '../translation';

export default {
  privateTitle: '접근할 수 없습니다',
  privateEpisode: '다른 사용자가 비공개로 가져온 에피소드입니다.',
  privatePodcast: '다른 사용자가 비공개로 가져온 팟캐스트입니다.',
  privateEpisodeSignedOut: '비공개 에피소드입니다. 내 비공개 콘텐츠를 보려면 로그인하세요.',
  privatePodcastSignedOut: '비공개 팟캐스트입니다. 내 비공개 콘텐츠를 보려면 로그인하세요.',
  copyrightTitle: '저작권 제한',
  copyrightEpisode: '저작권자의 요청으로 삭제된 에피소드입니다.',
  copyrightPodcast: '저작권자의 요청으로 삭제된 팟캐스트입니다.',
  rateLimitTitle: '이용 한도를 초과했습니다',
  rateLimitDescription: '나중에 다시 시도해 주세요.',
} satisfies Translation<typeof english>;
