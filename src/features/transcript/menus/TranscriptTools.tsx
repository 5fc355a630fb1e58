import LocateIcon from 'lucide-react-native/icons/locate';
import SearchIcon from 'lucide-react-native/icons/search';
import { useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import type { AnimatedStyle } from 'react-native-reanimated';
import { useTranslation } from '@/locales/useTranslation';
import { EllipsisIcon } from '@/ui/drawing/DotIcons';
import { FloatingContentTools, type FloatingToolsPlace } from '../floating/FloatingContentTools';
import { FloatingToolButton, FloatingToolSlot } from '../floating/FloatingToolButton';
import { ReaderContext, useReaderPage, useReaderState } from '../reader/ReaderContext';
import { TRANSCRIPT_MENU_HEIGHT, TranscriptMoreMenu } from './TranscriptMoreMenu';

type TranscriptToolsProps = FloatingToolsPlace & {
  /** The free height below the tools. */
  getRoomBelow: () => number;
  style: StyleProp<AnimatedStyle<ViewStyle>>;
};

/** Search, more actions, and the way back to what is heard. */
export function TranscriptTools({ getRoomBelow, ...props }: TranscriptToolsProps) {
  const { t } = useTranslation();
  const page = useReaderPage();
  const { reader } = page;
  const { hasLeft, isMenuOpen } = useReaderState(({ isFollowing, isInPlayer, panel }) => ({
    hasLeft: isInPlayer && !isFollowing,
    isMenuOpen: panel === 'menu',
  }));
  const [isMenuAbove, setMenuAbove] = useState(false);
  const openMenu = () => {
    setMenuAbove(getRoomBelow() < TRANSCRIPT_MENU_HEIGHT);
    reader.openPanel('menu');
  };
  return (
    <FloatingContentTools {...props} portalName="transcript-tools" testID="episode-transcript-tools">
      {/* The tools may be rendered in another host, outside the page's context. */}
      <ReaderContext value={page}>
        <FloatingToolButton
          icon={SearchIcon}
          label={t('episode.searchTranscript')}
          onPress={() => reader.openPanel('search')}
        />
        <FloatingToolButton
          active={isMenuOpen}
          icon={EllipsisIcon}
          label={t('common.moreActions')}
          onPress={() => (isMenuOpen ? reader.closePanel() : openMenu())}
        />
        {hasLeft && (
          <FloatingToolSlot>
            <FloatingToolButton
              active
              icon={LocateIcon}
              label={t('episode.resumeTranscriptSync')}
              onPress={() => reader.setFollowing(true)}
            />
          </FloatingToolSlot>
        )}
        {isMenuOpen && <TranscriptMoreMenu isAbove={isMenuAbove} verticalBarEdge={props.verticalBarEdge} />}
      </ReaderContext>
    </FloatingContentTools>
  );
}
