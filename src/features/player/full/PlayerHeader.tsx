import ChevronDownIcon from 'lucide-react-native/icons/chevron-down';
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { useAppTheme } from '@/ui/ThemeProvider';
import { PlayerMoreActions } from '../sheets/PlayerMoreActions';
import type { PlayerPage } from './usePlayerPage';

type PlayerHeaderProps = {
  active: boolean;
  /** A card closes with a tap beside it, so it needs no button. */
  hasCloseButton: boolean;
  /** Functions that never change. */
  commands: Record<'close' | 'openEpisode', () => void>;
  page: PlayerPage;
};

/** The left and right part of the header row. */
export const PlayerHeader = memo(function PlayerHeader({ active, commands, hasCloseButton, page }: PlayerHeaderProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <>
      {hasCloseButton ? (
        <AppPressable
          accessibilityLabel={t('common.close')}
          hitSlop={10}
          onPress={commands.close}
          style={({ pressed }) => [styles.button, pressed && styles.pressed]}
          testID="player-close"
        >
          <ChevronDownIcon color={colors.foreground} size={26} />
        </AppPressable>
      ) : (
        <View />
      )}
      <PlayerMoreActions
        active={active}
        detail={page.detail}
        item={page.item}
        onLeavePlayer={commands.close}
        onOpenEpisode={page.link && commands.openEpisode}
      />
    </>
  );
});

const styles = StyleSheet.create({
  button: { alignItems: 'center', borderRadius: 22, height: 44, justifyContent: 'center', width: 44 },
  pressed: { opacity: 0.55 },
});
