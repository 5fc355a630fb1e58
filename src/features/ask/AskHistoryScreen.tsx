import { useCallback, useMemo, useState } from 'react';
import { useRouter } from 'expo-router';
import HistoryIcon from 'lucide-react-native/icons/history';
import PlusIcon from 'lucide-react-native/icons/plus';
import SearchIcon from 'lucide-react-native/icons/search';
import { StyleSheet, View } from 'react-native';
import { usePages } from '@/core/client/usePages';
import { useFormattingLocale } from '@/core/language/LanguageProvider';
import { useAuth } from '@/core/session/AuthProvider';
import { AskHistoryRow } from '@/features/cards/AskHistoryRow';
import { GlassPage, type GlassPageFrame } from '@/features/cards/glass/GlassPage';
import { LibraryListSkeleton } from '@/features/cards/LibraryListSkeleton';
import { useTranslation } from '@/locales/useTranslation';
import { useOpenMainTab } from '@/navigation/mainTabs';
import { AppText } from '@/ui/AppText';
import { SearchField } from '@/ui/controls/SearchField';
import { formatEpisodeDateWithYear } from '@/ui/dates';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { PagedList } from '@/ui/lists/PagedList';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { useDebouncedValue } from '@/ui/rendering/useDebouncedValue';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { spacing } from '@/ui/theme';
import { buildHistoryEntries, type AskHistoryListEntry } from './model/askHistory';

const SEARCH_DELAY_MS = 300;

/** All questions of the listener, by day. */
export function AskHistoryScreen() {
  const { t } = useTranslation();
  const isSignedIn = useAuth().user !== null;
  const openMainTab = useOpenMainTab();
  const [search, setSearch] = useState('');
  if (!isSignedIn) {
    return (
      <SignedOutScreen
        description={t('ask.signInDescription')}
        icon={HistoryIcon}
        showBack
        title={t('ask.history')}
        tone="ask"
      />
    );
  }
  return (
    <GlassPage
      actions={
        <HeaderCircleButton
          accessibilityLabel={t('ask.newQuestion')}
          icon={PlusIcon}
          onPress={() => openMainTab('ask')}
        />
      }
      dock={
        <SearchField
          accessibilityLabel={t('ask.searchHistory')}
          onChangeText={setSearch}
          placeholder={t('ask.searchHistory')}
          value={search}
        />
      }
      maxWidth={READABLE_CONTENT_MAX_WIDTH}
      testID="screen-ask-history"
      title={t('ask.history')}
      tone="ask"
    >
      {(frame) => <HistoryList frame={frame} search={search} />}
    </GlassPage>
  );
}

function HistoryList({ frame, search }: { frame: GlassPageFrame; search: string }) {
  const { t } = useTranslation();
  const keyword = useDebouncedValue(search.trim(), SEARCH_DELAY_MS) || null;
  const questions = usePages(
    '/api/user/ask-history/inf',
    { query: { keyword } },
    { getKey: ({ AnswerHash }) => AnswerHash },
  );
  const entries = useMemo(() => buildHistoryEntries(questions.rows), [questions.rows]);
  const router = useRouter();
  const locale = useFormattingLocale();
  const renderEntry = useCallback(
    ({ item: entry }: { item: AskHistoryListEntry }) =>
      entry.kind === 'group' ? (
        <GroupHeading entry={entry} />
      ) : (
        <AskHistoryRow
          dateLabel={formatEpisodeDateWithYear(entry.item.UpdatedAt, locale)}
          onPress={() => router.push({ pathname: '/ask/[hash]', params: { hash: entry.item.AnswerHash } })}
          question={entry.item.Question}
          showDivider={entry.showDivider}
        />
      ),
    [locale, router],
  );
  return (
    <PagedList
      {...frame}
      empty={
        keyword === null ? (
          <QueryFeedback icon={HistoryIcon} message={t('ask.noHistory')} />
        ) : (
          <QueryFeedback icon={SearchIcon} title={t('common.noMatches')} />
        )
      }
      getItemType={({ kind }) => kind}
      getKey={({ id }) => id}
      moreButton="ghost"
      pages={questions}
      placeholder={
        <View style={styles.placeholder}>
          <LibraryListSkeleton count={5} gap={0} variant="history" />
        </View>
      }
      renderItem={renderEntry}
      resetKey={keyword ?? ''}
      rows={entries}
    />
  );
}

function GroupHeading({ entry }: { entry: AskHistoryListEntry & { kind: 'group' } }) {
  const { t } = useTranslation();
  return (
    <View style={styles.group}>
      <AppText accessibilityRole="header" color="muted" style={styles.groupText} variant="caption">
        {t(`ask.historyGroups.${entry.groupKey}`)}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  group: { paddingBottom: spacing.xxs, paddingTop: spacing.md },
  /** Leaves room for the heading of the first group. */
  placeholder: { paddingTop: 38 },
  groupText: { letterSpacing: 0.3, textTransform: 'uppercase' },
});
