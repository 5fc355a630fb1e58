/*
 * Holds what the service announces to everybody: platform switches, one announcement and the
 * Android release.
 */
import type { AndroidRelease, AnnouncementDetail, ConfigReply } from '@/core/client/records/account';

interface PlatformState {
  platform: ConfigReply['platform'];
  announcementDetail: AnnouncementDetail;
  /**
   * With null, `/api/no-auth/version/apk` answers 404, as it does for channels other than
   * `stable`.
   */
  release: AndroidRelease | null;
}

/**
 * A function rather than a constant, since each `World` calls it for its own copy. A change to the
 * platform in one world then doesn't show in another. The announcement's `id` is also the key by
 * which `/api/no-auth/announcement` hands out the detail.
 */
export const createPlatformState = (): PlatformState => ({
  platform: {
    announcement: {
      id: 'spring-notes',
      tone: 'info',
      title: 'Chapters you can read',
      summary: 'Every chapter now comes with a short summary, so you can decide before you listen.',
    },
    disableYouTubeTranscribe: false,
    clipCreationIdempotency: true,
    clipEpisodeWait: true,
  },
  announcementDetail: {
    bodyMarkdown: `Open any processed episode and look at **Chapters**: each one now begins with two or three sentences.

- Tap a chapter to jump there
- Hold it to keep it as a clip
- Chapters with advertising carry a small mark

We hope that it helps you to find the ten minutes you really wanted to hear.`,
    ctaLabel: 'See what is new',
    ctaUrl: 'https://www.example.com/changelog',
  },
  release: {
    version: '9.9.0',
    build: '999999',
    changelog: '- Chapters you can read\n- Faster start\n- The queue keeps its place on every device',
    downloadUrl: 'https://www.example.com/download/sonivex-9.9.0.apk',
  },
});
