import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { LinearFade } from '@/ui/drawing/LinearFade';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const FADE_HEIGHT = 96;
const FADE = [
  [0, 0],
  [1, 1],
] as const;

type RestrictedContentFooterProps = {
  /** Lets the end of the content above fade into the page. */
  fade: boolean;
  /** What the parent puts between its children. */
  parentGap: number;
  children: ReactNode;
};

/** Ends a page whose content the listener may only read in part. */
export function RestrictedContentFooter({ fade, parentGap, children }: RestrictedContentFooterProps) {
  const { colors } = useAppTheme();
  return (
    <View testID="restricted-content-footer">
      {fade && (
        <View
          aria-hidden
          importantForAccessibility="no-hide-descendants"
          style={[styles.fade, { marginTop: -(FADE_HEIGHT + parentGap) }]}
        >
          <LinearFade color={colors.background} direction="down" stops={FADE} />
        </View>
      )}
      <View style={[styles.notice, { marginTop: fade ? spacing.lg : Math.max(0, spacing.lg - parentGap) }]}>
        {children}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  fade: { height: FADE_HEIGHT, pointerEvents: 'none' },
  notice: { gap: spacing.lg },
});
