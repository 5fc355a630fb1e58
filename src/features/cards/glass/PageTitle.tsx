import type { SharedValue } from 'react-native-reanimated';
import { AppText } from '@/ui/AppText';
import { PageHeading } from '@/ui/PageHeading';
import { FadingUnderBar } from './FadingUnderBar';

type PageTitleProps = { title: string; description?: string; scrollY: SharedValue<number> };

/** The large title at the top of a page's content. It disappears as it moves under the top bar. */
export function PageTitle({ title, description, scrollY }: PageTitleProps) {
  return (
    <>
      <FadingUnderBar scrollY={scrollY} testID="page-title">
        <PageHeading fits={3} variant="display">
          {title}
        </PageHeading>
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
