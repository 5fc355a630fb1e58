import { StyleSheet, View } from 'react-native';
import { useRouter } from 'expo-router';
import ArrowRightIcon from 'lucide-react-native/icons/arrow-right';
import CloudUploadIcon from 'lucide-react-native/icons/cloud-upload';
import LinkIcon from 'lucide-react-native/icons/link';
import SearchIcon from 'lucide-react-native/icons/search';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { paperSurface } from '@/ui/drawing/paperSurface';
import { PRIMARY_ACTIONS_STACK_FONT_SCALE } from '@/ui/layout/narrowForms';
import { useTextScale } from '@/ui/textSize';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** Buttons for search, import and upload. The first looks like a search field and opens the search page. */
export function SearchImportCard() {
  const { t } = useTranslation();
  const { colors, isDark } = useAppTheme();
  const router = useRouter();
  const scale = useTextScale();
  const isStacked = scale >= PRIMARY_ACTIONS_STACK_FONT_SCALE;
  return (
    <View style={styles.card}>
      <AppPressable
        accessibilityLabel={t('home.search')}
        accessibilityRole="search"
        onPress={() => router.push('/search')}
        style={({ pressed }) => [
          styles.search,
          paperSurface(colors.card, isDark),
          { borderColor: colors.border, borderWidth: StyleSheet.hairlineWidth },
          pressed && styles.pressed,
        ]}
      >
        <SearchIcon color={colors.muted} size={20} />
        <AppText color="muted" fits={scale > 1 ? 2 : 1} style={styles.placeholder}>
          {t('home.searchPlaceholder')}
        </AppText>
        <View style={[styles.arrow, { backgroundColor: colors.cardSecondary }]}>
          <ArrowRightIcon color={colors.foreground} size={17} />
        </View>
      </AppPressable>
      {/* The key mounts the buttons again, because Android would keep their old sizes. */}
      <View key={isStacked ? 'stacked' : 'row'} style={isStacked ? styles.stack : styles.row}>
        <AppButton
          icon={LinkIcon}
          label={t('home.importAction')}
          onPress={() => router.push('/import')}
          style={[styles.action, !isStacked && styles.sharing]}
          variant="secondary"
        />
        <AppButton
          icon={CloudUploadIcon}
          label={t('home.uploadAction')}
          onPress={() => router.push('/upload')}
          style={[styles.action, !isStacked && styles.sharing]}
          variant="secondary"
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: spacing.xs },
  search: {
    alignItems: 'center',
    borderRadius: 14,
    flexDirection: 'row',
    gap: spacing.xs, // the English placeholder just fits a phone of 360 points, on two lines if it is larger
    minHeight: 54,
    paddingLeft: 14,
    paddingRight: 11,
    paddingVertical: spacing.xxs,
  },
  placeholder: { flex: 1, fontSize: 15, lineHeight: 20 },
  arrow: { alignItems: 'center', borderRadius: radii.sm, height: 32, justifyContent: 'center', width: 32 },
  pressed: { opacity: 0.68 },
  row: { flexDirection: 'row', gap: spacing.xs },
  stack: { gap: spacing.xs },
  action: { minHeight: 48 },
  // The longest Japanese label needs all its room.
  sharing: { flex: 1, paddingHorizontal: spacing.xxs },
});
