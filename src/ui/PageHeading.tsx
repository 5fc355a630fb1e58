import { AppText, type AppTextProps } from './AppText';
import { usePageInFront } from './pageInFront';
import { useAnnouncement } from './useAnnouncement';

/** The heading that names a page. A screen reader hears it when the page opens, and when it is back in front. */
export function PageHeading({ children, ...props }: AppTextProps & { children: string }) {
  const isInFront = usePageInFront();
  useAnnouncement(isInFront ? children : null);
  return (
    <AppText accessibilityRole="header" {...props}>
      {children}
    </AppText>
  );
}
