/*
 * Shows the cards for sharing quotes and clips, in an ordinary form and with long or absent
 * content. A clip card loads one clip and lays changes over it; a quote card loads an episode or,
 * without an id, uses fixed texts. Only the quote card goes on to the actions: useShareImage
 * supplies the ref for the card and the image for ShareImageActions, whose work runs through act.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client/apiClient';
import type { Clip } from '@/core/client/records/clips';
import { SITE_URL } from '@/core/links/siteLinks';
import { buildQuoteShareLink, formatQuoteShareTime } from '@/features/cards/share/quoteShareLinks';
import { ShareImageActions } from '@/features/cards/share/ShareImageActions';
import { useShareImage } from '@/features/cards/share/useShareImage';
import { buildClipQrLink } from '@/features/clips/share/clipShareBody';
import { ClipShareCard } from '@/features/clips/share/ClipShareCard';
import { QuoteShareCard } from '@/features/episode/quote/QuoteShareCard';
import { useTranslation } from '@/locales/useTranslation';
import { radii, spacing } from '@/ui/theme';
import { useAct } from '@/ui/tasks/useAct';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

/**
 * The keys are the titles of the specimens. A null episodeId means that no episode is loaded,
 * which leaves the card without a cover and with the fixed title and podcast name.
 */
const quotes = {
  'A quote': {
    episodeId: '1101',
    text: 'The Earth turns beneath two hills of water every day, and the harbour only notices when the boats sit down.',
  },
  'Without a cover, long title, Japanese': {
    episodeId: null,
    text: '潮は一日に二度満ちる。港がそれに気づくのは、船が泥の上に腰を下ろすときだけだ。',
  },
};

/**
 * Laid over the loaded clip. A key that is absent keeps the loaded value, while null replaces it,
 * so the second entry really loses its summary and its end.
 */
const clipChanges: Record<string, Partial<Clip>> = {
  'A clip': {},
  'A clip without a summary, long title, Japanese': {
    clipEnd: null,
    content:
      '港は息を止める。流れが向きを変える前の、ほんの十分間。杭の海藻はまっすぐに立ち、かもめさえ黙っていた。'.repeat(
        8,
      ),
    episodeTitle: '灯台守たちの知られざる一日と、二度と家に帰りたくなくなる理由について私たちが知っているすべてのこと',
    podcastName: '港のノート',
    summary: null,
  },
};

export function ShareCardsSection() {
  return (
    <>
      {Object.entries(quotes).map(([title, quote]) => (
        <Specimen column key={title} title={title}>
          <QuoteCard {...quote} />
        </Specimen>
      ))}
      {Object.entries(clipChanges).map(([title, change]) => (
        <Specimen column key={title} title={title}>
          <ClipCard change={change} />
        </Specimen>
      ))}
    </>
  );
}

function ClipCard({ change }: { change: Partial<Clip> }) {
  const { colors } = useAppTheme();
  const { data: clip } = api.useQuery('get', '/api/no-auth/clips/{id}', { params: { path: { id: 'clip-open' } } });
  const card = useRef<View>(null);
  // Draws nothing while the clip loads, and nothing if it cannot be loaded, since there is no data
  // in either case.
  if (!clip) return null;
  // The card gets the changed clip, but the QR link is built from the clip as it was loaded. The
  // changes affect the look of the card and not where its code leads.
  return (
    <View style={[styles.sheet, styles.card, { borderColor: colors.border }]}>
      <ClipShareCard
        clip={{ ...clip, ...change }}
        onReadyChange={() => {}}
        qrValue={buildClipQrLink(SITE_URL, clip)}
        ref={card}
      />
    </View>
  );
}

/**
 * A position in seconds, used for the link and for the printed time, so both name the same moment:
 * 94 is one minute and 34 seconds.
 */
const SECONDS = 94;

function QuoteCard({ episodeId, text }: { episodeId: string | null; text: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // A hook cannot be called under a condition, so the query is set up in both cases and enabled
  // holds it back when there is no id. The fallback in the path is there for the type and is not
  // requested.
  const { data } = api.useQuery(
    'get',
    '/api/no-auth/episodes/{episodeId}/detail',
    { params: { path: { episodeId: episodeId ?? '' } } },
    { enabled: episodeId !== null },
  );
  const episode = data?.episode;
  const { act, running } = useAct();
  // The fixed title serves the quote without an episode, and also an episode whose title is null.
  // It is settled before useShareImage, which needs it for the name of the file.
  const title =
    episode?.Title ??
    '灯台守たちの知られざる一日と、二度と家に帰りたくなくなる理由について私たちが知っているすべてのこと';
  // The ref belongs on the card and is taken out here; the rest goes on to the actions as image.
  // The cache key is the text alone, so quotes need different texts to get images of their own.
  const { cardRef, ...image } = useShareImage({ cacheKey: text, fileTitle: `${title}-highlight` });

  // Waits only if there is an episode to wait for; with a null id the card is drawn at once. It
  // must stay below the hooks, as returning before them would change their number between renders.
  if (episodeId && !episode) return null;
  // Of the actions that are running, the first is shown as the busy one, and null stands for none.
  return (
    <View style={styles.sheet}>
      <View style={[styles.card, { borderColor: colors.border }]}>
        <QuoteShareCard
          content={text}
          coverUrl={episode?.EpImg ?? null}
          episodeTitle={title}
          link={buildQuoteShareLink(SITE_URL, 1101, SECONDS)}
          onReadyChange={image.onReadyChange}
          podcastName={episode?.PodName ?? '港のノート'}
          ref={cardRef}
          timeLabel={formatQuoteShareTime(SECONDS)}
        />
      </View>
      <ShareImageActions
        busyAction={running[0] ?? null}
        image={image}
        run={(action, work) => act(action, work, { title: t('shareCard.failedTitle'), reason: t('shareCard.failed') })}
      />
    </View>
  );
}

/**
 * The hidden overflow cuts the card's content along its rounded corners. The width limit of 420
 * keeps the sheet from stretching on a wide window.
 */
const styles = StyleSheet.create({
  card: { borderRadius: radii.md, borderWidth: 1, overflow: 'hidden' },
  sheet: { gap: spacing.sm, maxWidth: 420 },
});
