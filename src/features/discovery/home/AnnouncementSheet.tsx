/*
 * Shows one announcement in full, in a bottom sheet. Title and summary come from the parent and
 * are there at once, while the body and the optional button come from a read by the announcement's
 * id. Skeleton, error and text share the scroll view, and the footer can close the sheet in each
 * of these states.
 */
import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';
import { api } from '@/core/client/apiClient';
import { readRefusal } from '@/core/client/refusal';
import { openNativeAppUrl } from '@/core/links/openNativeAppUrl';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { MarkdownText } from '@/ui/markdown/MarkdownText';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { BottomSheetFooter, BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { TextContentSkeleton } from '@/ui/skeleton/TextContentSkeleton';
import { spacing } from '@/ui/theme';
import type { Announcement } from './useAnnouncement';

type AnnouncementSheetProps = {
  announcement: Announcement;
  /**
   * The banner passes its own icon here, so that both show the same tone.
   */
  leading: ReactNode;
  visible: boolean;
  onClose: () => void;
};

/** The whole announcement. Its text is read when the sheet opens. */
export function AnnouncementSheet({ announcement, leading, visible, onClose }: AnnouncementSheetProps) {
  const { t } = useTranslation();
  const { id, summary, title } = announcement;
  // Nothing is requested while the sheet is closed. Such a waiting query counts as pending, so the
  // skeleton is already there when the sheet opens. The id is part of the query, so another
  // announcement gets an answer of its own.
  const { data, error, isPending, refetch } = api.useQuery(
    'get',
    '/api/no-auth/announcement',
    { params: { query: { id } } },
    { enabled: visible },
  );
  // Without data all three are undefined, so the footer has just its "done" button and no text is
  // drawn. The extra button needs both a label and an address.
  const { bodyMarkdown, ctaLabel, ctaUrl } = data ?? {};
  return (
    <BottomSheetModal
      footer={
        <BottomSheetFooter divider>
          {ctaLabel && ctaUrl && <AppButton label={ctaLabel} onPress={() => void openNativeAppUrl(ctaUrl)} />}
          <AppButton label={t('common.done')} onPress={onClose} variant="secondary" />
        </BottomSheetFooter>
      }
      onClose={onClose}
      visible={visible}
    >
      <BottomSheetScaffold
        // As an element: a text would be cut after two lines, and Home shows only its beginning, too.
        description={
          <AppText color="muted" variant="caption">
            {summary}
          </AppText>
        }
        leading={leading}
        onClose={onClose}
        title={title}
      >
        <BottomSheetScrollView contentContainerStyle={styles.body}>
          {isPending && <TextContentSkeleton lines={6} />}
          {/* Refused: there is no more than the summary. */}
          {error && !readRefusal(error) && <QueryFeedback error onRetry={() => void refetch()} />}
          {bodyMarkdown ? <MarkdownText markdown={bodyMarkdown} /> : null}
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({ body: { gap: spacing.md, padding: spacing.md } });
