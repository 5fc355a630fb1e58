/*
 * Puts whole detail pages into phone frames so that their headers, bars and docks can be tried by
 * scrolling. The podcast page loads by a fixed id, the questions page is built here from repeated
 * text, and the backdrop specimens bring their own content.
 */
import { useState } from 'react';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import { GlassPageScroll } from '@/features/cards/glass/GlassPageScroll';
import { PodcastDetailScreen } from '@/features/discovery/podcast/PodcastDetailScreen';
import { AppText } from '@/ui/AppText';
import { SearchField } from '@/ui/controls/SearchField';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { BackdropSpecimens } from './detail/BackdropSpecimens';
import { PhoneFrame } from './detail/PhoneFrame';
import { Specimen } from './Specimen';

export function DetailPagesSection() {
  return (
    <>
      <Specimen column title="A header that folds into a bar">
        <PhoneFrame>
          <PodcastDetailScreen id="11" />
        </PhoneFrame>
      </Specimen>
      <Specimen column title="A bar and a dock that turn to glass">
        <PhoneFrame height={480}>
          <Questions />
        </PhoneFrame>
      </Specimen>
      <BackdropSpecimens />
    </>
  );
}

/**
 * The page hands a `frame` to its child function, and this has to be passed on to the scroll view,
 * which is how the two are connected. Thirty rows give the list enough length to scroll under the
 * bar and the dock.
 */
function Questions() {
  // Keeps the dock's field editable. The rows do not depend on it, so typing leaves the list as it
  // is.
  const [query, setQuery] = useState('');
  return (
    <GlassPage
      actions={<HeaderCircleButton accessibilityLabel="Delete" icon={TrashIcon} />}
      description="Everything you asked so far."
      dock={<SearchField onChangeText={setQuery} placeholder="Search questions" value={query} />}
      title="Questions"
    >
      {(frame) => (
        <GlassPageScroll frame={frame}>
          {Array.from({ length: 30 }, (_, index) => (
            <AppText key={index}>{`${index + 1}. Why does high water come fifty minutes later every day?`}</AppText>
          ))}
        </GlassPageScroll>
      )}
    </GlassPage>
  );
}
