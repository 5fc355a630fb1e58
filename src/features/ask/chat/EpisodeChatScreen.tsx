/*
 * Shows the chat about one episode in a routed sheet, or a prompt to sign in if there is no user.
 * The conversation is a store chosen by episode and user; the question field, the message list and
 * the clear button all read it, while useChatActions supplies what asking, retrying and tapping a
 * moment do. The screen itself keeps the height of the question field. Together with the
 * keyboard's height, it tells the follower how much of the list is covered, and it places the pill
 * and the toasts above the field.
 */
import { useEffect, useRef, useState } from 'react';
import type { FlashListRef } from '@shopify/flash-list';
import { StyleSheet } from 'react-native';
import { useStore } from 'zustand';
import Trash2Icon from 'lucide-react-native/icons/trash-2';
import { useAuth } from '@/core/session/AuthProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useRoutedBottomSheet } from '@/navigation/useRoutedBottomSheet';
import { AppPressable } from '@/ui/AppPressable';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { useKeyboardHeight } from '@/ui/keyboard/useKeyboardHeight';
import { useWindowClass } from '@/ui/layout/environment';
import { BottomSheetFullBleed, BottomSheetList, BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { SignInPrompt } from '@/ui/signedOut/SignInPrompt';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { ToastOutlet, useToastPlacement } from '@/ui/toast/ToastPlacement';
import type { ChatMessage } from './conversation/chatMessage';
import { hasMessages, type Conversation } from './conversation/createConversation';
import { clearConversation, useConversation } from './conversation/useConversation';
import { useEpisodeContext } from './conversation/useEpisodeContext';
import { ChatMessageList } from './screen/ChatMessageList';
import { ChatMessagesSkeleton } from './screen/ChatMessagesSkeleton';
import { ChatSheet } from './screen/ChatSheet';
import { ChatTopWash } from './screen/ChatTopWash';
import { LatestPill } from './screen/LatestPill';
import { QuestionField } from './screen/QuestionField';
import { useChatActions } from './screen/useChatActions';
import { useEndFollower } from './screen/useEndFollower';

/**
 * Stands in until the question field reports its real height.
 */
const FIRST_COMPOSER_HEIGHT = 84;

/** One sheet for all accounts: it stays open while somebody signs in. */
export function EpisodeChatScreen({ episodeId }: { episodeId: string }) {
  const { t } = useTranslation();
  const { user } = useAuth();
  const sheet = useRoutedBottomSheet();
  const episode = useEpisodeContext(episodeId);
  const isWide = useWindowClass() !== 'compact';
  // This also runs while nobody is signed in, with an undefined user id, because hooks must not
  // depend on a condition.
  const { conversation, isLoading } = useConversation(episodeId, user?.id);
  // Empty while the skeleton or the sign-in prompt is shown, as the list is mounted only after
  // loading. The follower therefore gets the ref and not the list.
  const list = useRef<FlashListRef<ChatMessage>>(null);
  // The selector yields a boolean, so this subscription redraws the screen when the first message
  // arrives or the last one goes, not with each piece of an answer.
  const isEmpty = !useStore(conversation, hasMessages);
  const { follower, handlers, isOffered, setCovered } = useEndFollower(list, !isEmpty);
  const keyboardHeight = useKeyboardHeight();
  const [composerHeight, setComposerHeight] = useState(FIRST_COMPOSER_HEIGHT);
  // With a field of 84 and a keyboard of 300, the lowest 384 are covered. The sum must follow both
  // values, or the end of the list would be taken to lie elsewhere than the listener sees it.
  useEffect(() => setCovered(composerHeight + keyboardHeight), [composerHeight, keyboardHeight, setCovered]);
  const toastPlacement = useToastPlacement({ bottom: composerHeight, inline: true });
  const { ask, retry, showMoment } = useChatActions({ conversation, episode, episodeId, follower, sheet });

  // This return must stay below all the hooks. Both branches have a ChatSheet at the root, so
  // React keeps the same sheet mounted when the user changes.
  if (!user) {
    return (
      <ChatSheet episode={episode} sheet={sheet}>
        <BottomSheetScrollView contentContainerStyle={styles.signedOut}>
          <SignInPrompt description={t('chat.signInDescription')} />
        </BottomSheetScrollView>
      </ChatSheet>
    );
  }
  // A reported height that differs by less than 1 keeps the known one: after 84, 84.4 is ignored
  // and 108 is taken. This stops rounding from causing one layout after another. The pill is shown
  // only if the follower offers it, there are messages and the keyboard is down.
  return (
    <ChatSheet
      actions={<ClearButton conversation={conversation} episodeId={episodeId} />}
      episode={episode}
      footer={
        <QuestionField
          conversation={conversation}
          isKeyboardShown={keyboardHeight > 0}
          onAsk={ask}
          onHeightChange={(height) => setComposerHeight((known) => (Math.abs(height - known) < 1 ? known : height))}
        />
      }
      sheet={sheet}
    >
      <BottomSheetFullBleed style={styles.body}>
        <ChatTopWash />
        {isLoading ? (
          <ChatMessagesSkeleton />
        ) : (
          <BottomSheetList contentContainerStyle={[styles.messages, isWide && styles.wideMessages]} style={styles.body}>
            {(body) => (
              <ChatMessageList
                body={body}
                conversation={conversation}
                onDrawn={follower.keepUp}
                onRetry={retry}
                onSelectPrompt={ask}
                onTimestampPress={showMoment}
                ref={list}
                scrollHandlers={handlers}
              />
            )}
          </BottomSheetList>
        )}
        {isOffered && !isEmpty && keyboardHeight === 0 && (
          <LatestPill bottom={composerHeight + spacing.sm} onPress={() => follower.follow({ animated: true })} />
        )}
        <ToastOutlet placementId={toastPlacement} />
      </BottomSheetFullBleed>
    </ChatSheet>
  );
}

function ClearButton({ conversation, episodeId }: { conversation: Conversation; episodeId: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { act } = useAct();
  const confirm = useConfirmDialog();
  // Nothing can be cleared while an answer is running, nor when there are no messages. The whole
  // condition is inside the selector, so the button is redrawn only when the result changes.
  const isDisabled = useStore(conversation, (state) => state.running !== null || !hasMessages(state));
  // Goes to `act` together with the work, so the question belongs to the same action as the
  // clearing.
  const ask = () =>
    confirm({
      title: t('chat.clearTitle'),
      description: t('chat.clearDescription'),
      confirmLabel: t('chat.clear'),
      destructive: true,
    });
  return (
    <AppPressable
      accessibilityLabel={t('chat.clear')}
      disabled={isDisabled}
      onPress={() => act('clear', () => clearConversation(conversation, episodeId), { ask })}
      style={({ pressed }) => [styles.clear, pressed && styles.pressed]}
    >
      <Trash2Icon color={isDisabled ? colors.muted : colors.foreground} size={19} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  body: { flex: 1 },
  clear: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  messages: { paddingHorizontal: spacing.md, paddingVertical: spacing.md },
  pressed: { opacity: 0.6 },
  signedOut: { flexGrow: 1, justifyContent: 'center', padding: spacing.md },
  wideMessages: { paddingHorizontal: spacing.lg },
});
