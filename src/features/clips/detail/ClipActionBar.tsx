import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import CrosshairIcon from 'lucide-react-native/icons/crosshair';
import PauseIcon from 'lucide-react-native/icons/pause';
import PlayIcon from 'lucide-react-native/icons/play';
import SendIcon from 'lucide-react-native/icons/send';
import { useTranslation } from '@/locales/useTranslation';
import { AppButton } from '@/ui/Button';
import { useWindowClass } from '@/ui/layout/environment';
import { getPrimaryActionLayout } from '@/ui/layout/narrowForms';
import { ButtonBlock, PrimaryBlock } from '@/ui/skeleton/placeholderParts';
import { FontScaleLimitContext, growth } from '@/ui/textSize';
import { spacing } from '@/ui/theme';
import type { ClipHeaderActions } from './clipHeaderActions';

type ClipActionBarProps = Pick<ClipHeaderActions, 'onExport' | 'onLocate' | 'onPlay' | 'playing' | 'playLoading'> & {
  /** Shrinks the controls as the header collapses. */
  controlStyle: ComponentProps<typeof Animated.View>['style'];
};

/** Review, locate and export. A clip that cannot be played yet leads to its episode. */
export function ClipActionBar({ onExport, onLocate, onPlay, playing, playLoading, controlStyle }: ClipActionBarProps) {
  const { t } = useTranslation();
  const primaryLayout = getPrimaryActionLayout(useWindowClass());
  return (
    <FontScaleLimitContext value={growth.little}>
      <Animated.View style={[styles.bar, controlStyle]}>
        {onPlay && (
          <AppButton
            icon={playing ? PauseIcon : PlayIcon}
            iconFilled
            iconSize={16}
            label={t(playing ? 'player.pause' : 'clips.detail.review')}
            loading={playLoading}
            onPress={onPlay}
            style={primaryLayout}
            testID="clip-play"
          />
        )}
        <AppButton
          accessibilityLabel={t('clips.detail.locate')}
          icon={CrosshairIcon}
          label={t(onPlay ? 'clips.detail.locateShort' : 'clips.detail.locate')}
          onPress={onLocate}
          style={!onPlay && primaryLayout}
          testID="clip-locate"
          variant="outline"
        />
        {onExport && (
          <AppButton
            icon={SendIcon}
            iconOnly
            label={t('clipExport.action')}
            onPress={onExport}
            style={styles.last}
            testID="clip-export-open"
            variant="outline"
          />
        )}
      </Animated.View>
    </FontScaleLimitContext>
  );
}

export const ClipActionBarSkeleton = ({ canExport }: { canExport: boolean }) => (
  <View style={styles.bar}>
    <PrimaryBlock />
    <ButtonBlock width={108} />
    {canExport && <ButtonBlock style={styles.last} />}
  </View>
);

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', gap: spacing.xs, pointerEvents: 'box-none', transformOrigin: 'left' },
  last: { marginLeft: 'auto' },
});
