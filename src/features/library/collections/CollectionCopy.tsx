import { StyleSheet, View, type ViewStyle } from 'react-native';
import BookmarkPlusIcon from 'lucide-react-native/icons/bookmark-plus';
import ListPlusIcon from 'lucide-react-native/icons/list-plus';
import Animated from 'react-native-reanimated';
import { HeaderWords } from '@/features/cards/detail/headerParts';
import { TextWithMoreHint } from '@/features/cards/detail/TextWithMoreHint';
import type { CollapsibleDetailHeader } from '@/features/cards/detail/useCollapsibleDetailHeader';
import type { DetailHeaderTint } from '@/features/cards/tint/detailHeaderTint';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { PageHeading } from '@/ui/PageHeading';
import { AppButton } from '@/ui/Button';
import { useWindowClass } from '@/ui/layout/environment';
import { getPrimaryActionLayout, shareRowByLabel } from '@/ui/layout/narrowForms';
import { useActionsStacked } from '@/ui/layout/useActionsStacked';
import { ButtonBlock } from '@/ui/skeleton/placeholderParts';
import { SkeletonTextLine } from '@/ui/skeleton/Skeleton';
import { FontScaleLimitContext } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import type { useAddCollection } from './useAddCollection';

type CollectionCopyProps = {
  name: string;
  facts: string;
  description: string;
  tint: DetailHeaderTint;
  header: Pick<CollapsibleDetailHeader, 'actionControlStyle' | 'descriptionStyle'>;
  queue: ReturnType<typeof useAddCollection>;
  onSave: () => void;
  onShowDescription: () => void;
};

const MAX_FONT_SCALE = 1.5;
const FACTS_MAX_FONT_SCALE = 1.35;

/** What an open header says of a collection, and what can be done with all of it. */
export function CollectionCopy(props: CollectionCopyProps) {
  const { name, facts, description, tint, header, queue, onSave, onShowDescription } = props;
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const isStacked = useActionsStacked();
  const getButtonLayout = useButtonLayout(isStacked);
  const labelLines = isStacked ? undefined : 1;
  return (
    <View style={styles.copy}>
      <HeaderWords style={styles.copy}>
        <PageHeading
          maxFontSizeMultiplier={MAX_FONT_SCALE}
          numberOfLines={2}
          style={styles.name}
          textBreakStrategy="balanced"
        >
          {name}
        </PageHeading>
        <AppText
          fits={1}
          maxFontSizeMultiplier={FACTS_MAX_FONT_SCALE}
          style={[styles.facts, { color: tint.mutedText }]}
          variant="caption"
        >
          {facts}
        </AppText>
      </HeaderWords>
      {description !== '' && (
        <Animated.View style={[styles.description, header.descriptionStyle]}>
          <AppPressable
            accessibilityLabel={t('collection.showDescription')}
            hitSlop={6}
            onPress={onShowDescription}
            style={({ pressed }) => pressed && styles.pressed}
          >
            <TextWithMoreHint
              maxFontSizeMultiplier={MAX_FONT_SCALE}
              moreLabel={t('collection.descriptionMore')}
              moreStyle={[styles.more, { color: colors.foreground }]}
              numberOfLines={2}
              style={[styles.descriptionText, { color: tint.mutedText }]}
              text={description}
            />
          </AppPressable>
        </Animated.View>
      )}
      <Animated.View
        pointerEvents="box-none"
        style={[styles.actions, isStacked && styles.stack, header.actionControlStyle]}
      >
        <AppButton
          icon={ListPlusIcon}
          iconSize={16}
          label={queue.label}
          labelLines={labelLines}
          loading={queue.isBusy}
          onPress={queue.add}
          style={getButtonLayout(t('collection.addAll'))} // also for "Sign in"
        />
        <AppButton
          icon={BookmarkPlusIcon}
          iconSize={16}
          label={t('collection.saveToList')}
          labelLines={labelLines}
          onPress={onSave}
          style={getButtonLayout(t('collection.saveToList'))}
          variant="outline"
        />
      </Animated.View>
    </View>
  );
}

/** The width of a button with this label. Stacked buttons are as wide as the page. */
function useButtonLayout(isStacked: boolean): (label: string) => ViewStyle | null {
  const windowClass = useWindowClass();
  return (label) => {
    if (isStacked) return null;
    return windowClass === 'compact' ? shareRowByLabel(label) : getPrimaryActionLayout(windowClass);
  };
}

export function CollectionCopySkeleton() {
  const { t } = useTranslation();
  const isStacked = useActionsStacked();
  const getButtonLayout = useButtonLayout(isStacked);
  return (
    <FontScaleLimitContext value={MAX_FONT_SCALE}>
      <View style={styles.copy}>
        <SkeletonTextLine style={styles.name} width="62%" />
        <SkeletonTextLine
          maxFontSizeMultiplier={FACTS_MAX_FONT_SCALE}
          style={styles.facts}
          variant="caption"
          width="48%"
        />
        <View style={[styles.description, styles.filling]}>
          <SkeletonTextLine style={styles.descriptionText} variant="caption" width="96%" />
          <SkeletonTextLine style={styles.descriptionText} variant="caption" width="70%" />
        </View>
        <View style={[styles.actions, isStacked && styles.stack]}>
          <ButtonBlock style={getButtonLayout(t('collection.addAll'))} width={isStacked ? '100%' : 'auto'} />
          <ButtonBlock style={getButtonLayout(t('collection.saveToList'))} width={isStacked ? '100%' : 'auto'} />
        </View>
      </View>
    </FontScaleLimitContext>
  );
}

const styles = StyleSheet.create({
  copy: { alignItems: 'center', pointerEvents: 'box-none' },
  name: { fontFamily: typography.bold, fontSize: 21, letterSpacing: -0.35, lineHeight: 26, textAlign: 'center' },
  facts: { fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16, marginTop: spacing.xxs, textAlign: 'center' },
  description: { marginTop: spacing.xs, maxWidth: 300 },
  filling: { width: '100%' },
  descriptionText: { fontFamily: typography.body, fontSize: 12.5, lineHeight: 17.5, textAlign: 'center' },
  more: { fontFamily: typography.semibold },
  pressed: { opacity: 0.64 },
  actions: { alignSelf: 'stretch', flexDirection: 'row', gap: spacing.xs, justifyContent: 'center', marginTop: 14 },
  stack: { flexDirection: 'column' },
});
