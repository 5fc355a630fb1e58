import { AppText, type AppTextProps } from './AppText';
import { usePageInFront } from './pageInFront';
import { useSpokenName } from './useSpokenName';

/** The heading that names a page. A screen reader hears it when the page opens, and when it is back in front. */
export function PageHeading({ children, ...props }: AppTextProps & { children: string }) {
  const isInFront = usePageInFront();
  useSpokenName(isInFront ? children : null);
  return (
    <AppText accessibilityRole="header" {...props}>
      {children}
    </AppText>
  );
}
