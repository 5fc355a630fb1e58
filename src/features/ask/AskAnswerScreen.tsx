import { useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { api } from '@/core/client/apiClient';
import type { StoredAskAnswer } from '@/core/client/records/ask';
import { usePageParams } from '@/navigation/usePageParams';
import { QueryFeedback } from '@/ui/QueryFeedback';
import { Block, PlaceholderGroup } from '@/ui/skeleton/placeholderParts';
import { TextContentSkeleton } from '@/ui/skeleton/TextContentSkeleton';
import { radii, spacing } from '@/ui/theme';
import { AskAnswerView } from './answer/AskAnswerView';
import { parseStoredAskAnswer } from './model/storedAskAnswer';
import { AskAnswerLayout, AskPageFallback } from './page/AskAnswerLayout';

export function AskAnswerRoute() {
  return <AskAnswerScreen hash={String(usePageParams().hash)} />;
}

/** An answer that the service has stored. It opens without an account, since it can be shared. */
function AskAnswerScreen({ hash }: { hash: string }) {
  const stored = api.useQuery('get', '/api/ai/answer', { params: { query: { hash } } });
  if (stored.data) return <StoredAnswer hash={hash} record={stored.data} />;
  return (
    <AskPageFallback>
      {stored.isPending ? (
        <AnswerPlaceholder />
      ) : (
        <QueryFeedback error={stored.isError} onRetry={() => void stored.refetch()} />
      )}
    </AskPageFallback>
  );
}

function StoredAnswer({ hash, record }: { hash: string; record: StoredAskAnswer }) {
  const { Answer, Question, Sources } = record;
  const content = useMemo(() => parseStoredAskAnswer(Answer, Sources), [Answer, Sources]);
  return (
    <AskAnswerLayout hash={hash} question={Question}>
      <AskAnswerView {...content} />
    </AskAnswerLayout>
  );
}

function AnswerPlaceholder() {
  return (
    <PlaceholderGroup style={styles.page}>
      <Block height={18} width={96} />
      <View style={styles.title}>
        <Block height={28} width="92%" />
        <Block height={28} width="62%" />
      </View>
      <View style={styles.cards}>
        <Block height={88} radius={radii.md} width={220} />
        <Block height={88} radius={radii.md} width={220} />
      </View>
      <TextContentSkeleton />
    </PlaceholderGroup>
  );
}

const styles = StyleSheet.create({
  cards: { flexDirection: 'row', gap: 10, overflow: 'hidden' },
  page: { gap: spacing.lg },
  title: { gap: spacing.xs },
});
