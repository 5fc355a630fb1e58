import { View } from 'react-native';
import { SkeletonTextLine } from '../skeleton/Skeleton';
import { AppText } from '../AppText';
import { episodeSectionSharedStyles as shared } from './episodeSectionStyles';

/** The small heading of a block, with a count or a hint at the row's end. */
export function SectionKicker({ title, hint }: { title: string; hint?: string }) {
  return (
    <View style={shared.kickerRow}>
      <AppText accessibilityRole="header" color="muted" style={shared.kickerText} variant="caption">
        {title}
      </AppText>
      {hint !== undefined && (
        <AppText color="muted" style={shared.kickerHint} variant="caption">
          {hint}
        </AppText>
      )}
    </View>
  );
}

export const SectionKickerSkeleton = ({ width }: { width: number }) => (
  <SkeletonTextLine style={shared.kickerText} variant="caption" width={width} />
);
