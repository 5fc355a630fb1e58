import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { useRoutedBottomSheet } from '@/ui/sheet/useRoutedBottomSheet';
import { SignInPrompt } from '@/ui/signedOut/SignInPrompt';
import { spacing } from '@/ui/theme';
import { useEpisodeContext } from '../conversation/useEpisodeContext';
import { ChatSheet } from './ChatSheet';

export function SignedOutChat({ episodeId }: { episodeId: string }) {
  const { t } = useTranslation();
  const sheet = useRoutedBottomSheet(false);
  return (
    <ChatSheet episode={useEpisodeContext(episodeId)} sheet={sheet}>
      <BottomSheetScrollView contentContainerStyle={styles.centred}>
        <SignInPrompt description={t('chat.signInDescription')} />
      </BottomSheetScrollView>
    </ChatSheet>
  );
}

const styles = StyleSheet.create({ centred: { flexGrow: 1, justifyContent: 'center', padding: spacing.md } });
