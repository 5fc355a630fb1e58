import { useContext, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import ArrowLeftIcon from 'lucide-react-native/icons/arrow-left';
import XIcon from 'lucide-react-native/icons/x';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { useTextScale } from '../textSize';
import { radii, spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';
import { BottomSheetBackgroundContext, useBottomSheetSideInsets } from './sheetContext';
import { withSideInsets } from './sheetInsets';

/** The space between a sheet's header and its body. */
export const BOTTOM_SHEET_HEADER_GAP = spacing.md;

/** More with larger text, so that no word gets lost by it: letters of double size need four times the lines. */
const DESCRIPTION_LINES = 2;

export type BottomSheetHeaderProps = {
  title?: ReactNode;
  overline?: string;
  description?: ReactNode;
  leading?: ReactNode;
  actions?: ReactNode;
  onClose?: () => void;
  compactTitle?: boolean;
};

export function BottomSheetHeader({
  title,
  overline,
  description,
  leading,
  actions,
  onClose,
  compactTitle = false,
}: BottomSheetHeaderProps) {
  const { colors } = useAppTheme();
  const fontScale = useTextScale();
  const hasOwnBackground = useContext(BottomSheetBackgroundContext);
  const sideInsets = useBottomSheetSideInsets();
  const small = compactTitle && styles.compactCaption;
  // Half transparent if the sheet has its own background, so that the line is visible on any picture.
  const line = { borderColor: hasOwnBackground ? `${colors.foreground}38` : colors.border };
  return (
    <View style={withSideInsets([styles.header, line], sideInsets)}>
      {leading}
      <View style={[styles.texts, compactTitle && styles.compactTexts]}>
        {overline != null && (
          <AppText color="muted" numberOfLines={1} style={small} variant="caption">
            {overline}
          </AppText>
        )}
        <AppText
          accessibilityRole="header"
          {...onTwoLines(title)}
          style={compactTitle ? styles.compactTitle : styles.title}
          variant={compactTitle ? 'label' : 'title'}
        >
          {title}
        </AppText>
        {typeof description === 'string' || typeof description === 'number' ? (
          // Says what has changed in the sheet, for example how many results a search has.
          <AppText
            accessibilityLiveRegion="polite"
            color="muted"
            numberOfLines={compactTitle ? 1 : Math.ceil(DESCRIPTION_LINES * fontScale ** 2)}
            style={small}
            variant="caption"
          >
            {description}
          </AppText>
        ) : (
          description
        )}
      </View>
      {actions}
      {onClose ? <BottomSheetCloseButton onClose={onClose} /> : <View style={styles.closeButton} />}
    </View>
  );
}

/** A short title gets smaller before a word is torn. A long one, such as an episode's, may end with "…". */
const onTwoLines = (title: ReactNode) =>
  typeof title === 'string' && title.length <= 28 ? { fits: 2 } : { numberOfLines: 2 };

export function BottomSheetCloseButton({ onClose }: { onClose: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={t('common.close')}
      hitSlop={8}
      onPress={() => onClose()}
      style={({ pressed }) => [styles.closeButton, pressed && styles.pressed]}
      testID="bottom-sheet-close"
    >
      <XIcon color={colors.foreground} size={21} />
    </AppPressable>
  );
}

/** For the header's `leading`: its arrow begins where the content below does. */
export function BottomSheetBackButton({ onBack }: { onBack: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={t('common.back')}
      hitSlop={8}
      onPress={onBack}
      style={({ pressed }) => [styles.closeButton, styles.backButton, pressed && styles.pressed]}
    >
      <ArrowLeftIcon color={colors.foreground} size={21} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  header: {
    alignItems: 'center',
    borderBottomWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.xs,
    // On the right the close button brings its own space: its cross ends where the content below does.
    paddingLeft: spacing.md,
    paddingVertical: spacing.xs,
  },
  // Keeps several lines clear of the sheet's round corner; a single one is centred beside the button.
  texts: { flex: 1, gap: spacing.xxs, paddingVertical: 6 },
  compactTexts: { gap: 2 },
  title: { fontSize: 17, letterSpacing: -0.2, lineHeight: 22 },
  compactTitle: { fontSize: 15, letterSpacing: -0.2, lineHeight: 20 },
  compactCaption: { fontSize: 12, lineHeight: 16 },
  backButton: { marginLeft: -spacing.md },
  closeButton: { alignItems: 'center', borderRadius: radii.sm, height: 44, justifyContent: 'center', width: 44 },
  pressed: { opacity: 0.6 },
});
