import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import CircleAlertIcon from 'lucide-react-native/icons/circle-alert';
import RotateCwIcon from 'lucide-react-native/icons/rotate-cw';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { EpisodeContentText } from '@/ui/reading/EpisodeContentText';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ChatResponse } from '../answer/ChatResponse';
import { ThinkingIndicator } from '../answer/ThinkingIndicator';
import type { ChatMessage } from '../conversation/chatMessage';
import { CopyMessageButton } from './CopyMessageButton';

type ChatMessageRowProps = {
  message: ChatMessage;
  /** The text so far while this answer is being written. */
  runningText?: string;
  onRetry: (id: string) => void;
  onTimestampPress: (seconds: number) => void;
};

/** One bubble of the conversation. */
export const ChatMessageRow = memo(function ChatMessageRow({
  message,
  runningText,
  onRetry,
  onTimestampPress,
}: ChatMessageRowProps) {
  if (message.role === 'user') return <Question text={message.content} />;
  if (message.failed) return <FailedAnswer message={message} onRetry={onRetry} />;
  if (runningText === '') return <ThinkingIndicator />;
  const isRunning = runningText !== undefined;
  return (
    <View style={styles.answer}>
      <ChatResponse
        content={runningText ?? message.content}
        onTimestampPress={onTimestampPress}
        unfinished={isRunning || message.unfinished}
      />
      {!isRunning && <CopyMessageButton content={message.content} />}
    </View>
  );
});

function Question({ text }: { text: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.question, { backgroundColor: colors.accentSoft }]}>
      <EpisodeContentText selectable style={styles.questionText}>
        {text}
      </EpisodeContentText>
    </View>
  );
}

function FailedAnswer({ message, onRetry }: Pick<ChatMessageRowProps, 'message' | 'onRetry'>) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.failure, { backgroundColor: `${colors.danger}0D`, borderColor: `${colors.danger}33` }]}>
      <View style={styles.failureText}>
        <CircleAlertIcon aria-hidden color={colors.danger} size={18} style={styles.failureIcon} />
        <AppText color="danger" style={styles.shrink}>
          {message.content}
        </AppText>
      </View>
      {message.retryPrompt !== undefined && (
        <AppButton
          icon={RotateCwIcon}
          iconSize={15}
          label={t('common.retry')}
          onPress={() => onRetry(message.id)}
          size="small"
          style={styles.retry}
          variant="outline"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  answer: { gap: spacing.xs },
  failure: { borderRadius: radii.md, borderWidth: 1, gap: spacing.sm, padding: spacing.sm },
  failureIcon: { marginTop: 3 },
  failureText: { flexDirection: 'row', gap: spacing.xs },
  question: {
    alignSelf: 'flex-end',
    borderBottomRightRadius: 6,
    borderRadius: 18,
    maxWidth: '84%',
    paddingHorizontal: 14,
    paddingVertical: 10,
  },
  questionText: { fontSize: 16, lineHeight: 24 },
  retry: { alignSelf: 'flex-start' },
  shrink: { flexShrink: 1 },
});
