import { memo, useLayoutEffect } from 'react';
import { View } from 'react-native';
import type { PlayerCardLayout } from '@/ui/layout/playerCardLayout';
import { FontScaleLimitContext, useTextScale } from '@/ui/textSize';
import type { PlaybackSeekState } from '../seek/usePlaybackSeek';
import type { ExpandedPlayer } from '../shell/expandedPlayer';
import { PlayerActions } from './PlayerActions';
import { PlayerArrangement } from './PlayerArrangement';
import { PlayerCaptionStrip } from './PlayerCaptionStrip';
import { PlayerMedia } from './PlayerMedia';
import { PlayerSeek } from './PlayerSeek';
import { getPlayerSizes } from './playerSizes';
import { PlayerTitle } from './PlayerTitle';
import { QueueControl, SkipControl, SpeedControl, ToggleControl } from './TransportControls';
import type { MediaSlotMeasure } from './useMediaSlotMeasure';
import type { PlayerPage } from './usePlayerPage';

const CAPTION_VARIANTS = { stack: 'stack', split: 'context', theater: 'line' } as const;

type PlayerBodyProps = {
  /** Functions that never change. */
  commands: Record<'locate' | 'openEpisode' | 'openOutline' | 'openQueue' | 'openSpeed', () => void>;
  layout: PlayerCardLayout;
  measure: MediaSlotMeasure;
  page: PlayerPage;
  seek: PlaybackSeekState;
  stackContentSize: ExpandedPlayer['stackContentSize'];
};

/** Everything below the header. Opening and closing the player leave it as it is. */
export const PlayerBody = memo(function PlayerBody(props: PlayerBodyProps) {
  const { commands, layout, measure, page, seek } = props;
  const { item, link } = page;
  const hasCaption = layout === 'stack' && (page.captionKind !== null || Boolean(page.error));
  const fontScale = useTextScale();
  const sizes = getPlayerSizes(layout, { ...props.stackContentSize, fontScale, hasCaption });
  const { isLow } = sizes;
  const isCompact = layout === 'theater';
  // After each render: a caption that comes or goes moves the slot, too.
  useLayoutEffect(() => measure.measure());
  return (
    <View {...measure.body} collapsable={false}>
      <FontScaleLimitContext value={sizes.largestFontScale}>
        <PlayerArrangement
          layout={layout}
          maxHeight={props.stackContentSize.contentHeight}
          regions={{
            media: <PlayerMedia item={item} layout={layout} sizes={sizes} slot={measure.slot} />,
            title: (
              <PlayerTitle
                isCentered={layout === 'stack' || isLow}
                item={item}
                onPress={link && commands.openEpisode}
              />
            ),
            caption: (
              <PlayerCaptionStrip
                onLocate={commands.locate}
                page={page}
                preview={seek.preview}
                variant={isLow ? 'line' : CAPTION_VARIANTS[layout]}
              />
            ),
            seek: (
              <PlayerSeek
                isCompact={isCompact}
                isLow={isLow && layout === 'split'}
                onOpenOutline={commands.openOutline}
                page={page}
                seek={seek}
              />
            ),
            speed: <SpeedControl onPress={commands.openSpeed} sizes={sizes} />,
            back: <SkipControl direction="back" sizes={sizes} />,
            toggle: <ToggleControl sizes={sizes} />,
            forward: <SkipControl direction="forward" sizes={sizes} />,
            queue: <QueueControl onPress={commands.openQueue} sizes={sizes} />,
            actions: <PlayerActions isCompact={isCompact} page={page} sizes={sizes} />,
          }}
          sizes={sizes}
        />
      </FontScaleLimitContext>
    </View>
  );
});
