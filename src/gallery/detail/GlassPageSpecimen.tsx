/*
 * Fills a glass page with a title, a description, a delete button, a docked search field and
 * thirty lines of text. `GlassPage` calls its child function with a frame, which has to be passed
 * on to `GlassPageScroll` to connect the scrolling content with the page around it.
 */
import { useState } from 'react';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import { GlassPage } from '@/features/cards/glass/GlassPage';
import { GlassPageScroll } from '@/features/cards/glass/GlassPageScroll';
import { AppText } from '@/ui/AppText';
import { SearchField } from '@/ui/controls/SearchField';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { useAppTheme } from '@/ui/ThemeProvider';

/** A page with its large title in the content, a search that stays, and a bar that turns to glass. */
export function GlassPageSpecimen({ title }: { title: string }) {
  const { colors } = useAppTheme();
  // The search field is controlled, so typed text must be stored here and handed back as `value`
  // for the field to show it.
  const [query, setQuery] = useState('');
  return (
    <GlassPage
      actions={<HeaderCircleButton accessibilityLabel="Delete" icon={TrashIcon} iconColor={colors.danger} />}
      description="Everything you asked so far."
      dock={<SearchField onChangeText={setQuery} placeholder="Search questions" value={query} />}
      title={title}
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
