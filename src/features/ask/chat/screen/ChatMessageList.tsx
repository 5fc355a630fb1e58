import { useCallback, useLayoutEffect, useMemo, type ComponentProps, type RefObject } from 'react';
import { FlashList, type FlashListRef } from '@shopify/flash-list';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';
import { useWindowClass } from '@/ui/layout/environment';
import type { BottomSheetListBody } from '@/ui/sheet/BottomSheetBody';
import { spacing } from '@/ui/theme';
import type { ChatMessage } from '../conversation/chatMessage';
import type { Conversation } from '../conversation/createConversation';
import { ChatEmptyState } from './ChatEmptyState';
import { ChatMessageRow } from './ChatMessageRow';

/** As many of the saved messages are drawn at once. */
const LATEST = 10;

type ChatMessageListProps = {
  conversation: Conversation;
  /** From the sheet, whose drags the list shares. */
  body: BottomSheetListBody;
  onRetry: (failedId: string) => void;
  onSelectPrompt: (prompt: string) => void;
  onTimestampPress: (seconds: number) => void;
  ref: RefObject<FlashListRef<ChatMessage> | null>;
  scrollHandlers: Partial<ComponentProps<typeof FlashList<ChatMessage>>>;
  /** Called before something new is painted. */
  onDrawn: () => void;
};

/**
 * Only older messages are rows of the list. The latest stand in its footer, in the plain flow of the page: the list would
 * measure and place a growing row anew with each piece of text, and jump about until it has found its end.
 */
export function ChatMessageList({
  body: { contentContainerStyle, ref: shareDrags },
  conversation,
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
  const older = useMemo(() => saved.slice(0, -LATEST), [saved]);
  const latest = [...saved.slice(-LATEST), ...asked];

  const renderOlder = useCallback(
    ({ item }: { item: ChatMessage }) => (
      <ChatMessageRow message={item} onRetry={onRetry} onTimestampPress={onTimestampPress} />
    ),
    [onRetry, onTimestampPress],
  );

  const attach = useCallback(
    (list: FlashListRef<ChatMessage> | null) => {
      ref.current = list;
      shareDrags?.(list);
    },
    [ref, shareDrags],
  );

  return (
    <FlashList
      {...scrollHandlers}
      contentContainerStyle={contentContainerStyle}
      data={older}
      getItemType={getRole}
      ItemSeparatorComponent={MessageSeparator}
      keyboardDismissMode="on-drag"
      keyboardShouldPersistTaps="handled"
      keyExtractor={getId}
      ListFooterComponent={
        latest.length > 0 ? (
          <View style={[styles.latest, older.length > 0 && styles.belowOlder]}>
            {latest.map((message, index) => (
              <LatestMessage
                conversation={conversation}
                // No ids here: the service gives a saved exchange new ones, and its views would mount again.
                key={index}
                message={message}
                onDrawn={onDrawn}
                onRetry={onRetry}
                onTimestampPress={onTimestampPress}
              />
            ))}
          </View>
        ) : (
          <ChatEmptyState isWide={isWide} onSelectPrompt={onSelectPrompt} />
        )
      }
      onCommitLayoutEffect={onDrawn}
      ref={attach}
      renderItem={renderOlder}
      scrollEventThrottle={16}
      showsVerticalScrollIndicator={false}
      testID="chat-messages"
    />
  );
}

type LatestMessageProps = Pick<ChatMessageListProps, 'conversation' | 'onDrawn' | 'onRetry' | 'onTimestampPress'> & {
  message: ChatMessage;
};

/** Only the answer that is being written renders with each piece of its text. */
function LatestMessage({ conversation, onDrawn, ...row }: LatestMessageProps) {
  const { message } = row;
  const runningText = useStore(conversation, ({ running }) => (running?.id === message.id ? running.text : undefined));
  useLayoutEffect(onDrawn, [message, onDrawn, runningText]);
  return <ChatMessageRow {...row} runningText={runningText} />;
}

function MessageSeparator() {
  return <View style={styles.separator} />;
}

const NONE: ChatMessage[] = [];
const getId = ({ id }: ChatMessage) => id;
const getRole = ({ role }: ChatMessage) => role;

const styles = StyleSheet.create({
  belowOlder: { marginTop: spacing.lg },
  latest: { gap: spacing.lg },
  separator: { height: spacing.lg },
});
