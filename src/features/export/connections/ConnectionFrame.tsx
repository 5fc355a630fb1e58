/*
 * Lays out a full page with a colour wash behind, the brand on top and a single card that holds an
 * icon, a title and the caller's content. The content scrolls while the wash stays in place,
 * because it sits outside the scroll view. The frame knows nothing of the state of a connection;
 * that is up to its children.
 */
import type { ReactNode } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PageHeading } from '@/ui/PageHeading';
import { BrandAmbientWash } from '@/ui/brand/BrandAmbientWash';
import { SignInBrand } from '@/ui/brand/SignInBrand';
import type { AppIcon } from '@/ui/icon';
import { useInsetsOrNone } from '@/ui/screenInsets';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/**
 * `testID` also becomes the prefix of the ids in the wash, so two frames on screen at once need
 * different ones.
 */
type ConnectionFrameProps = { icon: AppIcon; title: string; testID: string; children: ReactNode };

/** The page of a link that connects a service: the brand, and one card below it. */
export function ConnectionFrame({ icon: Icon, title, testID, children }: ConnectionFrameProps) {
  const { colors } = useAppTheme();
  // Added to the normal spacing on each side, so that content keeps its margin beyond a notch or a
  // home bar. With insets of 0 just the spacing is left.
  const { bottom, left, right, top } = useInsetsOrNone();
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]} testID={testID}>
      <BrandAmbientWash idPrefix={`${testID}-wash`} />
      <ScrollView
        contentContainerStyle={[
          styles.content,
          {
            paddingBottom: bottom + spacing.xl,
            paddingLeft: left + spacing.md,
            paddingRight: right + spacing.md,
            paddingTop: top + spacing.xl,
          },
        ]}
        showsVerticalScrollIndicator={false}
      >
        <SignInBrand />
        <View style={[styles.card, { backgroundColor: colors.card, borderColor: colors.border }]}>
          <View style={[styles.badge, { backgroundColor: colors.accentSoft }]}>
            <Icon color={colors.accent} size={22} />
          </View>
          <PageHeading style={styles.centred} variant="title">
            {title}
          </PageHeading>
          {children}
        </View>
      </ScrollView>
    </View>
  );
}

/**
 * `flexGrow` with `justifyContent` centres content that is shorter than the screen and still lets
 * longer content scroll. The card fills narrow screens and stops at 440 on wide ones. The badge is
 * a circle because its radius of 23 is half of its size of 46, so the three numbers change
 * together.
 */
const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { alignItems: 'center', flexGrow: 1, gap: spacing.xl, justifyContent: 'center' },
  card: {
    borderRadius: radii.lg,
    borderWidth: StyleSheet.hairlineWidth,
    gap: spacing.md,
    maxWidth: 440,
    padding: spacing.lg,
    width: '100%',
  },
  badge: {
    alignItems: 'center',
    alignSelf: 'center',
    borderRadius: 23,
    height: 46,
    justifyContent: 'center',
    width: 46,
  },
  centred: { textAlign: 'center' },
});
