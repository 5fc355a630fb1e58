import { HeaderShownContext } from 'expo-router/react-navigation';
import { useContext } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { PageHeading } from '../PageHeading';
import { AmbientHeaderWash } from '../header/AmbientHeaderWash';
import { DetailTopNavBar } from '../header/DetailTopNavBar';
import type { WashTone } from '../header/washTones';
import type { AppIcon } from '../icon';
import { readFirst } from '../readFirst';
import { useInsetsOrNone, useNativeHeaderBottom, useScreenBottomInset } from '../screenInsets';
import { spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { SignInPrompt } from './SignInPrompt';

type SignedOutScreenProps = {
  title: string;
  description?: string;
  icon: AppIcon;
  showBack?: boolean;
  tone?: WashTone;
  washHeight?: number;
  testID?: string;
  washTestID?: string;
};

/** Shown instead of a screen that needs an account. */
export function SignedOutScreen({
  title,
  description,
  icon: Icon,
  showBack = false,
  tone,
  washHeight = 300,
  testID,
  washTestID,
}: SignedOutScreenProps) {
  const { colors } = useAppTheme();
  const insets = useInsetsOrNone();
  const headerBottom = useNativeHeaderBottom();
  const bottom = useScreenBottomInset();
  const hasHeader = useContext(HeaderShownContext) || showBack;
  return (
    <View style={[styles.page, { backgroundColor: colors.background }]} testID={testID}>
      <AmbientHeaderWash height={washHeight} testID={washTestID} tone={tone} />
      {showBack && (
        <View style={[styles.topBar, { height: headerBottom, left: insets.left, right: insets.right }]}>
          <DetailTopNavBar />
        </View>
      )}
      <ScrollView
        contentContainerStyle={[
          styles.content,
          {
            paddingBottom: bottom,
            paddingLeft: insets.left + spacing.md,
            paddingRight: insets.right + spacing.md,
            paddingTop: hasHeader ? headerBottom + spacing.xs : insets.top + spacing.lg,
          },
        ]}
        showsVerticalScrollIndicator={false}
        testID="signed-out-scroll"
      >
        <View style={styles.heading}>
          <View style={[styles.badge, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
            <Icon color={colors.foreground} size={18} />
          </View>
          <PageHeading style={styles.title} variant="title">
            {title}
          </PageHeading>
        </View>
        <SignInPrompt description={description} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  topBar: { ...readFirst, pointerEvents: 'box-none', position: 'absolute', top: 0, zIndex: 2 },
  content: { flexGrow: 1, gap: spacing.lg, justifyContent: 'center' },
  heading: {
    alignItems: 'center',
    alignSelf: 'center',
    flexDirection: 'row',
    gap: spacing.sm,
    maxWidth: 460,
    width: '100%',
  },
  badge: {
    alignItems: 'center',
    borderRadius: 9,
    borderWidth: StyleSheet.hairlineWidth,
    flexShrink: 0,
    height: 30,
    justifyContent: 'center',
    width: 30,
  },
  title: { flexShrink: 1 },
});
