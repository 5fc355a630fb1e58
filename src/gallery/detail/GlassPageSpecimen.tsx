import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { BlurTargetView } from 'expo-blur';
import TrashIcon from 'lucide-react-native/icons/trash-2';
import Animated, { useAnimatedScrollHandler, useSharedValue } from 'react-native-reanimated';
import { ScrollGlassHeader } from '@/features/cards/glass/ScrollGlassHeader';
import { StickyGlassDock } from '@/features/cards/glass/StickyGlassDock';
import { AppText } from '@/ui/AppText';
import { SearchField } from '@/ui/controls/SearchField';
import { AmbientHeaderWash } from '@/ui/header/AmbientHeaderWash';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import { READABLE_CONTENT_MAX_WIDTH } from '@/ui/layout/readableColumn';
import { useNativeHeaderBottom } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** A page with its large title in the content, a search that stays, and a bar that turns to glass. */
export function GlassPageSpecimen({ title }: { title: string }) {
  const { colors } = useAppTheme();
  const [query, setQuery] = useState('');
  const [dockHeight, setDockHeight] = useState(64);
  const [titleHeight, setTitleHeight] = useState(74);
  const blurTarget = useRef<View>(null);
  const scrollY = useSharedValue(0);
  const headerBottom = useNativeHeaderBottom();
  const onScroll = useAnimatedScrollHandler((event) => scrollY.set(event.contentOffset.y));

  return (
    <>
      <BlurTargetView ref={blurTarget} style={styles.fill}>
        <AmbientHeaderWash />
        <Animated.ScrollView
          contentContainerStyle={[styles.page, { paddingTop: headerBottom }]}
          onScroll={onScroll}
          scrollEventThrottle={16}
          showsVerticalScrollIndicator={false}
          testID="glass-page"
        >
          <View
            onLayout={({ nativeEvent }) => setTitleHeight(Math.ceil(nativeEvent.layout.height))}
            style={styles.titleBlock}
          >
            <AppText variant="display">{title}</AppText>
            <AppText color="muted">Everything you asked so far.</AppText>
          </View>
          <View style={{ height: dockHeight }} />
          {Array.from({ length: 30 }, (_, index) => (
            <AppText key={index}>{`${index + 1}. Why does high water come fifty minutes later every day?`}</AppText>
          ))}
        </Animated.ScrollView>
      </BlurTargetView>
      <StickyGlassDock
        blurTarget={blurTarget}
        onHeightChange={setDockHeight}
        scrollY={scrollY}
        testID="glass-dock"
        titleBlockHeight={titleHeight}
      >
        <SearchField onChangeText={setQuery} placeholder="Search questions" value={query} />
      </StickyGlassDock>
      <ScrollGlassHeader
        actions={<HeaderCircleButton accessibilityLabel="Delete" icon={TrashIcon} iconColor={colors.danger} />}
        blurTarget={blurTarget}
        fadeEnd={Math.max(24, titleHeight - 6)}
        fadeStart={Math.max(8, titleHeight - 36)}
        scrollY={scrollY}
        showBottomBorder={false}
        testID="glass-header"
        title={title}
      />
    </>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  page: {
    alignSelf: 'center',
    gap: spacing.md,
    maxWidth: READABLE_CONTENT_MAX_WIDTH + 2 * spacing.md,
    paddingBottom: spacing.xl,
    paddingHorizontal: spacing.md,
    width: '100%',
  },
  titleBlock: { gap: spacing.xxs, paddingBottom: spacing.xs, paddingTop: spacing.xs },
});
