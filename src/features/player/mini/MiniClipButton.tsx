import { createElement } from 'react';
import { AppPressable } from '@/ui/AppPressable';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useCreateCurrentClip } from '../content/useCreateCurrentClip';
import { getCreateClipIcon } from '../controls/createClipIcon';
import { usePlaybackLook } from '../controls/usePlaybackLook';
import { miniPlayerStyles } from './miniPlayerStyles';

/** Creates a clip of the current moment. The icon shows the result. */
export function MiniClipButton() {
  const { colors } = useAppTheme();
  const clip = useCreateCurrentClip();
  const { loading: isLoading } = usePlaybackLook();
  const isBlocked = isLoading || !clip.canCreate || clip.isPending;
  return (
    <AppPressable
      accessibilityLabel={clip.label}
      accessibilityLiveRegion="polite"
      accessibilityState={{ busy: clip.isPending }}
      disabled={isBlocked || clip.saved}
      onPress={() => {
        clip.createCurrentClip().catch(() => {}); // the button's label shows a failure
      }}
      style={({ pressed }) => [
        miniPlayerStyles.tile,
        pressed && miniPlayerStyles.pressed,
        isBlocked && miniPlayerStyles.disabled,
      ]}
      testID="mini-player-clip"
    >
      {createElement(getCreateClipIcon(clip), { color: colors.foreground, size: 20 })}
    </AppPressable>
  );
}
