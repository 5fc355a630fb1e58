/*
 * Opens a sheet where a quote can be edited and then shared as a picture, as a link or to
 * Readwise. The sheet holds the accepted content and a draft, which exists only while the listener
 * edits. Saving turns the draft into the content, and going back drops it. The share page makes
 * the picture, the message and the highlight from the accepted content, so an edit reaches all
 * three.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import LinkIcon from 'lucide-react-native/icons/link';
import PencilIcon from 'lucide-react-native/icons/pencil';
import type { EpisodeRecord } from '@/core/client/records/episodes';
import { useShareText } from '@/core/links/shareLinks';
import { runtimeConfig } from '@/core/runtimeConfig';
import { ReadwiseIcon } from '@/features/cards/brands/ExportBrandIcons';
import {
  buildQuoteShareLink,
  formatQuoteShareMessage,
  formatQuoteShareTime,
  normalizeTranscribedSeconds,
} from '@/features/cards/share/quoteShareLinks';
import { ShareImageActions } from '@/features/cards/share/ShareImageActions';
import { useShareImage } from '@/features/cards/share/useShareImage';
import { useExportSheet } from '@/features/export/sheet/useExportSheet';
import { useTranslation } from '@/locales/useTranslation';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { BottomSheetStack } from '@/ui/sheet/BottomSheetStack';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { QuoteShareCard } from './QuoteShareCard';
import { useQuoteSharing } from './useQuoteSharing';

export type QuoteShareRequest = {
  content: string;
  /** Where it was said, on the transcript's clock; null when nobody knows. */
  transcribedSeconds: number | null;
};

type QuoteShareSheetProps = {
  episode: EpisodeRecord;
  request: QuoteShareRequest;
  signedIn: boolean;
  onClose: () => void;
};

const LONGEST_QUOTE = 2048;

/** A quote as a picture, a link or a highlight in Readwise. Mount it to open it. */
export function QuoteShareSheet({ episode, request, signedIn, onClose }: QuoteShareSheetProps) {
  const { t } = useTranslation();
  // The sheet's visibility and the call of onClose are left to this hook, which is why onClose is
  // not called directly below.
  const sheet = useExportSheet(onClose);
  // Read once, when the sheet is mounted. A new request given to a mounted sheet does not replace
  // the content.
  const [content, setContent] = useState(() => request.content.trim());
  // Null means that nothing is being edited, and it also chooses the page. An empty draft is still
  // a draft, so clearing the field does not leave the edit page.
  const [draft, setDraft] = useState<string | null>(null);

  // The edit page takes the content when the draft is null, so it has a text to show even if it is
  // rendered once more on the way back.
  return (
    <BottomSheetStack
      maxHeight="92%"
      onBack={() => setDraft(null)}
      onClose={sheet.dismiss}
      onClosed={sheet.handleClosed}
      path={draft === null ? ['share'] : ['share', 'edit']}
      renderPage={(page) =>
        page === 'edit'
          ? {
              contentContainerStyle: styles.content,
              title: t('quoteShare.editTitle'),
              content: (
                <EditPage
                  draft={draft ?? content}
                  onChange={setDraft}
                  onSave={(text) => {
                    // The text arrives trimmed and not empty. Clearing the draft is what leads
                    // back to the share page.
                    setContent(text);
                    setDraft(null);
                  }}
                />
              ),
            }
          : {
              contentContainerStyle: styles.content,
              title: t('quoteShare.title'),
              content: (
                <SharePage
                  content={content}
                  episode={episode}
                  onConnect={() => sheet.openAfterClose('/connections')}
                  onEdit={() => setDraft(content)}
                  seconds={normalizeTranscribedSeconds(request.transcribedSeconds)}
                  signedIn={signedIn}
                />
              ),
            }
      }
      visible={sheet.visible}
    />
  );
}

type SharePageProps = {
  content: string;
  episode: EpisodeRecord;
  onConnect: () => void;
  onEdit: () => void;
  seconds: number | null;
  /**
   * Without it the Readwise button is missing, and exporting a picture records no highlight.
   */
  signedIn: boolean;
};

function SharePage({ content, episode, onConnect, onEdit, seconds, signedIn }: SharePageProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const shareText = useShareText();
  // The picture, the name of the image file and the shared message all use this title, so the
  // fallback shows in each of them.
  const title = episode.Title ?? t('common.untitledEpisode');
  // Link, highlight and time label all use the same normalized seconds, so they point to the same
  // moment.
  const link = buildQuoteShareLink(runtimeConfig.apiUrl, episode.Seq, seconds);
  // An unknown time is left out of the highlight altogether. Second 0 is a real time and stays,
  // because the test is against null; spreading false adds no field.
  const highlight = {
    episodeId: episode.Id,
    episodeSeq: episode.Seq,
    text: content,
    ...(seconds !== null && { time: seconds }),
  };
  // The highlight is built anew in each render, so after an edit these functions carry the new
  // text.
  const { record, run, running, sendToReadwise } = useQuoteSharing({ highlight, onConnect, signedIn });
  // The key is the quote itself, so an edited quote does not share a key with the earlier one. The
  // ref is split off because it belongs to the card, while the rest goes to the image actions.
  const { cardRef, ...image } = useShareImage({
    cacheKey: content,
    fileTitle: `${title}-highlight`,
    onExported: record,
  });
  // The cover is chosen with ||, which passes over an empty address as well as a missing one.
  // Running tasks are looked up by name, so the link and Readwise buttons show their own progress,
  // and the image actions get the one of their two that is running, or null.
  return (
    <View style={styles.page}>
      <View>
        <View style={[styles.preview, { borderColor: colors.border }]}>
          <QuoteShareCard
            content={content}
            coverUrl={episode.EpImg || episode.Img || null}
            episodeTitle={title}
            link={link}
            onReadyChange={image.onReadyChange}
            podcastName={episode.PodName}
            ref={cardRef}
            timeLabel={formatQuoteShareTime(seconds)}
          />
        </View>
        <AppButton
          icon={PencilIcon}
          iconSize={15}
          label={t('quoteShare.edit')}
          onPress={onEdit}
          size="small"
          style={styles.edit}
          variant="ghost"
        />
      </View>
      <ShareImageActions
        busyAction={running.find((action) => action === 'copyImage' || action === 'shareImage') ?? null}
        image={image}
        run={run}
      />
      <AppButton
        icon={LinkIcon}
        label={t('shareCard.shareLink')}
        loading={running.includes('shareLink')}
        onPress={() =>
          run('shareLink', (page) =>
            shareText({ message: formatQuoteShareMessage({ content, link, title }), title }, page),
          )
        }
        variant="secondary"
      />
      {signedIn && (
        <AppButton
          icon={ReadwiseIcon}
          label={t('quoteShare.sendToReadwise')}
          loading={running.includes('readwise')}
          onPress={sendToReadwise}
          variant="secondary"
        />
      )}
    </View>
  );
}

type EditPageProps = { draft: string; onChange: (draft: string) => void; onSave: (text: string) => void };

function EditPage({ draft, onChange, onSave }: EditPageProps) {
  const { t } = useTranslation();
  // The field keeps the draft as it was typed, since trimming it there would swallow a space at
  // the end of a word before the next one is begun. Blanks alone trim to nothing and disable
  // saving.
  const text = draft.trim();
  return (
    <View style={styles.page}>
      <AppTextInput
        accessibilityLabel={t('quoteShare.editTitle')}
        maxLength={LONGEST_QUOTE}
        multiline
        onChangeText={onChange}
        style={styles.input}
        textAlignVertical="top"
        value={draft}
      />
      <AppButton disabled={text === ''} label={t('common.save')} onPress={() => onSave(text)} />
    </View>
  );
}

const styles = StyleSheet.create({
  content: { paddingBottom: spacing.md, paddingHorizontal: spacing.md },
  edit: { alignSelf: 'flex-end' },
  input: { minHeight: 160 },
  page: { gap: spacing.sm },
  preview: { borderRadius: radii.md, borderWidth: StyleSheet.hairlineWidth, overflow: 'hidden' },
});
