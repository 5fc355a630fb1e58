import { memo } from 'react';
import { StyleSheet } from 'react-native';
import { DownloadEpisodeModal } from '@/features/episode/download/DownloadEpisodeModal';
import { AddToListModal } from '@/features/lists/AddToListModal';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { ActionSheet } from '@/ui/controls/ActionSheet';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { ThemeColorsReset, useAppTheme } from '@/ui/ThemeProvider';
import { usePlayerActions, type OpenedEpisodeSheet, type PlayerActionsOptions } from './usePlayerActions';
import { usePlayerSheet } from './usePlayerSheet';

type PlayerMoreActionsProps = PlayerActionsOptions & {
  /** The player is open. */
  active: boolean;
};

/** The button in the player's header, and all that it opens. */
export const PlayerMoreActions = memo(function PlayerMoreActions({ active, ...props }: PlayerMoreActionsProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const [sheet, setSheet] = usePlayerSheet<{ kind: 'menu' } | OpenedEpisodeSheet>(active);
  const close = () => setSheet(null);
  const groups = usePlayerActions(props, setSheet);
  return (
    <>
      <AppPressable
        accessibilityLabel={t('common.moreActions')}
        hitSlop={10}
        onPress={() => setSheet({ kind: 'menu' })}
        style={({ pressed }) => [styles.trigger, pressed && styles.pressed]}
        testID="player-more"
      >
        <EllipsisIcon color={colors.foreground} size={22} />
      </AppPressable>
      <ThemeColorsReset>
        <ActionSheet groups={groups} onClose={close} visible={sheet?.kind === 'menu'} />
        {sheet?.kind === 'download' && (
          <DownloadEpisodeModal episode={sheet.episode} onClose={close} transcriptToken={sheet.transcriptToken} />
        )}
        {sheet?.kind === 'lists' && <AddToListModal itemId={sheet.episode.Id} onClose={close} type="Episodes" />}
      </ThemeColorsReset>
    </>
  );
});

const styles = StyleSheet.create({
  trigger: { alignItems: 'center', borderRadius: 22, height: 44, justifyContent: 'center', width: 44 },
  pressed: { opacity: 0.55 },
});
