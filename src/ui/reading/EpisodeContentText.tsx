import { StyleSheet, type DimensionValue } from 'react-native';
import { AppText, useLineHeight, type AppTextProps } from '../AppText';
import { getWindowContentFontScale } from '../layout/contentFont';
import { useWindowClass } from '../layout/environment';
import { SkeletonTextLine } from '../skeleton/Skeleton';
import { typography } from '../theme';
import type { ContentFontSize } from './readingPreferences';
import { useReadingChoice } from './ReadingPreferencesProvider';

const SIZE_FACTORS: Record<ContentFontSize, number> = { small: 0.875, medium: 1, large: 1.125, xlarge: 1.25 };

/** The factor for reading texts: the listener's choice, and a little more in wide windows. */
export function useContentFontScale(): number {
  const size = useReadingChoice((preferences) => preferences.contentFontSize);
  return SIZE_FACTORS[size] * getWindowContentFontScale(useWindowClass(), 'native');
}

/** Text of an episode in the size that the listener chose. */
export function EpisodeContentText({ variant = 'body', style, ...props }: Omit<AppTextProps, 'sizeScale'>) {
  const scale = useContentFontScale();
  const readingStyle = variant === 'body' ? styles.body : variant === 'label' ? styles.label : null;
  return (
    <AppText
      // Otherwise a chapter's title or a question may end with a single word on its last line.
      {...(variant === 'label' && { textBreakStrategy: 'balanced' })}
      {...props}
      sizeScale={scale}
      style={[readingStyle, style]}
      variant={variant}
    />
  );
}

/** How high a line of such a label is. What stands beside its first line has its middle there. */
export const useContentLabelLineHeight = () =>
  useLineHeight({ sizeScale: useContentFontScale(), style: styles.label, variant: 'label' });

/** A line of it. */
export const ContentLineSkeleton = ({ width }: { width: DimensionValue }) => (
  <SkeletonTextLine sizeScale={useContentFontScale()} style={styles.body} variant="body" width={width} />
);

const styles = StyleSheet.create({
  body: { fontSize: 17, lineHeight: 28 },
  label: { fontFamily: typography.medium, fontSize: 17, lineHeight: 24 },
});
