/*
 * Shows the small parts that tell a user how things stand: notices, query feedback, progress bars,
 * avatars, placeholders and the fades of a rail. Only the progress is state, moved on by its
 * button. The theme supplies the colours and the translations supply most messages, so both can be
 * checked by switching them in the gallery.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import LibraryIcon from 'lucide-react-native/icons/library';
import { useTranslation } from '@/locales/useTranslation';
import { AttentionDot } from '@/ui/AttentionDot';
import { UserAvatar } from '@/ui/avatar/UserAvatar';
import { UserTabIcon } from '@/ui/avatar/UserTabIcon';
import { AppButton } from '@/ui/Button';
import { HorizontalRailFadeOverlays } from '@/ui/drawing/RailEdgeFades';
import { InlineNotice } from '@/ui/InlineNotice';
import { ProgressBar } from '@/ui/ProgressBar';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { Skeleton, SkeletonGroup, SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

/**
 * Every avatar here draws this user except one, which gets null to show the case without a user.
 */
const mira = { email: 'mira@example.com', user_metadata: { full_name: 'Mira Sol' } };

export function FeedbackSection() {
  const { colors } = useAppTheme();
  // Messages taken through `t` change with the language, while the titles of the specimens are
  // fixed English.
  const { t } = useTranslation();
  // Each press adds 29 and takes the rest after division by 101, which keeps the value a whole
  // number from 0 to 100. From 42 it goes to 71, to 100, and then to 28, as 129 less 101. The
  // second bar shows half of it, so 21 at the start.
  const [progress, setProgress] = useState(42);
  return (
    <>
      <Specimen column title="Notices">
        <InlineNotice message={t('common.noResults')} />
        <InlineNotice message={t('common.loadError')} onClose={() => {}} tone="error" />
      </Specimen>
      <Specimen column title="A read that runs, fails, finds nothing">
        <QueryFeedback loading />
        <QueryFeedback error message={t('common.serviceUnreachable')} onRetry={() => {}} />
        <QueryFeedback action={{ label: t('common.close'), onPress: () => {} }} />
      </Specimen>
      <Specimen column title="Progress">
        <ProgressBar label="Download" progress={progress} />
        <ProgressBar color={colors.danger} progress={progress / 2} />
        <AppButton
          label={`${progress} %`}
          onPress={() => setProgress((progress + 29) % 101)}
          size="small"
          variant="secondary"
        />
      </Specimen>
      <Specimen title="Avatars, dot">
        <UserAvatar size={72} user={mira} />
        <UserAvatar user={mira} />
        <UserAvatar size={28} user={null} />
        <UserTabIcon active color={colors.accent} size={24} user={mira} />
        <AttentionDot visible>
          <LibraryIcon color={colors.foreground} size={24} />
        </AttentionDot>
      </Specimen>
      <Specimen column title="Placeholders: a group, lines of text">
        <SkeletonGroup style={styles.lines}>
          <Skeleton style={styles.cover} />
          <SkeletonTextLine />
          <SkeletonTextLine width="72%" />
        </SkeletonGroup>
      </Specimen>
      <Specimen column title="Rail with more to come">
        <View>
          <ScrollView horizontal showsHorizontalScrollIndicator={false}>
            <View style={styles.rail}>
              {Array.from({ length: 12 }, (_, index) => (
                <UserAvatar key={index} size={64} user={mira} />
              ))}
            </View>
          </ScrollView>
          <HorizontalRailFadeOverlays canScrollLeft canScrollRight leftWidth={24} rightWidth={48} />
        </View>
      </Specimen>
    </>
  );
}

/**
 * The rail holds twelve avatars of 64, which is 768 before the gaps, so it overflows a phone and
 * can be scrolled. The fades lie beside the scroll view and not in it, so they stay in place while
 * the avatars move. Both directions are fixed as true, so the fades do not follow the scroll
 * position.
 */
const styles = StyleSheet.create({
  cover: { height: 72, width: 72 },
  lines: { gap: spacing.xs },
  rail: { flexDirection: 'row', gap: spacing.sm },
});
