import { useCallback, type ComponentProps, type Ref } from 'react';
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native';
import { useStore } from 'zustand';
import { useWindowClass } from '@/ui/layout/environment';
import { spacing } from '@/ui/theme';
import type { ChatMessage } from '../conversation/chatMessage';
import type { Conversation } from '../conversation/createConversation';
import { ChatEmptyState } from './ChatEmptyState';
import { ChatMessageRow } from './ChatMessageRow';

type ChatMessageListProps = {
  conversation: Conversation;
  contentContainerStyle: StyleProp<ViewStyle>;
  onRetry: (failedId: string) => void;
  onSelectPrompt: (prompt: string) => void;
  onTimestampPress: (seconds: number) => void;
  ref: Ref<FlashListRef<ChatMessage>>;
  scrollHandlers: Partial<ComponentProps<typeof FlashList<ChatMessage>>>;
  /** Called once the saved messages are drawn. */
  onDrawn: () => void;
};

/**
 * The saved messages are the rows of the list. What is asked here stands in its footer, in the plain flow of the page: a
 * row that grows would be measured and placed anew with each piece of text.
 */
export function ChatMessageList({
  conversation,
  contentContainerStyle,
  onDrawn,
  onRetry,
  onSelectPrompt,
  onTimestampPress,
  ref,
  scrollHandlers,
}: ChatMessageListProps) {
  const isWide = useWindowClass() !== 'compact';
  const saved = useStore(conversation, (state) => state.saved ?? NONE);
  const asked = useStore(conversation, (state) => state.asked);
  const isEmpty = saved.length + asked.length === 0;

  const renderSaved = useCallback(
    ({ item }: { item: ChatMessage }) => (
      <ChatMessageRow message={item} onRetry={onRetry} onTimestampPress={onTimestampPress} />
    ),
    [onRetry, onTimestampPress],
  );

  return (
    <FlashList
      {...scrollHandlers}
      contentContainerStyle={contentContainerStyle}
      data={saved}
      getItemType={getRole}
      initialScrollIndex={saved.length > 0 ? saved.length - 1 : undefined}
      ItemSeparatorComponent={MessageSeparator}
      keyboardDismissMode="interactive"
      keyboardShouldPersistTaps="handled"
      keyExtractor={getId}
      ListFooterComponent={
        isEmpty ? (
          <ChatEmptyState isWide={isWide} onSelectPrompt={onSelectPrompt} />
        ) : (
          <View>
            {asked.map((message, index) => (
              <View key={message.id} style={(index > 0 || saved.length > 0) && styles.apart}>
                <AskedMessage
                  conversation={conversation}
                  message={message}
                  onRetry={onRetry}
                  onTimestampPress={onTimestampPress}
                />
              </View>
            ))}
          </View>
        )
      }
      onLoad={onDrawn}
      ref={ref}
      renderItem={renderSaved}
      scrollEventThrottle={64}
      showsVerticalScrollIndicator={false}
      testID="chat-messages"
    />
  );
}

type AskedMessageProps = Pick<ChatMessageListProps, 'conversation' | 'onRetry' | 'onTimestampPress'> & {
  message: ChatMessage;
};

/** Only the answer that is being written renders with each piece of its text. */
function AskedMessage({ conversation, ...row }: AskedMessageProps) {
  const runningText = useStore(conversation, ({ running }) =>
    running?.id === row.message.id ? running.text : undefined,
  );
  return <ChatMessageRow {...row} runningText={runningText} />;
}

function MessageSeparator() {
  return <View style={styles.separator} />;
}

const NONE: ChatMessage[] = [];
const getId = ({ id }: ChatMessage) => id;
const getRole = ({ role }: ChatMessage) => role;

const styles = StyleSheet.create({
  apart: { marginTop: spacing.lg },
  separator: { height: spacing.lg },
});
