import type { SharedValue } from 'react-native-reanimated';
import { AppText } from '@/ui/AppText';
import { FadingUnderBar } from './FadingUnderBar';

type PageTitleProps = { title: string; description?: string; scrollY: SharedValue<number> };

/** The large title at the top of a page's content. It disappears as it moves under the top bar. */
export function PageTitle({ title, description, scrollY }: PageTitleProps) {
  return (
    <>
      <FadingUnderBar scrollY={scrollY} testID="page-title">
        <AppText accessibilityRole="header" variant="display">
          {title}
        </AppText>
      </FadingUnderBar>
      {description !== undefined && (
        <FadingUnderBar scrollY={scrollY} testID="page-description">
          <AppText color="muted" textBreakStrategy="balanced">
            {description}
          </AppText>
        </FadingUnderBar>
      )}
    </>
  );
}
