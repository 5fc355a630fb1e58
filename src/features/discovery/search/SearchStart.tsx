import { StyleSheet, View } from 'react-native';
import { useRouter } from 'expo-router';
import ArrowRightIcon from 'lucide-react-native/icons/arrow-right';
import ChevronRightIcon from 'lucide-react-native/icons/chevron-right';
import ClockIcon from 'lucide-react-native/icons/clock';
import CloudUploadIcon from 'lucide-react-native/icons/cloud-upload';
import LinkIcon from 'lucide-react-native/icons/link';
import XIcon from 'lucide-react-native/icons/x';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import type { AppIcon } from '@/ui/icon';
import { useWindowClass } from '@/ui/layout/environment';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { setSearchQuery } from './searchSession';
import type { useRecentSearches } from './recentSearches';

type SearchStartProps = { recent: ReturnType<typeof useRecentSearches> };

/** Recent searches, and the ways to import or upload. Shown while the field is empty. */
export function SearchStart({ recent }: SearchStartProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const isCompact = useWindowClass() === 'compact';
  return (
    <View style={styles.start}>
      {recent.items.length > 0 && <RecentSearches recent={recent} />}
      <View style={styles.section}>
        <AppText accessibilityRole="header" color="muted" variant="caption">
          {t('search.addContentTitle')}
        </AppText>
        <View style={[styles.cards, !isCompact && styles.sideBySide]}>
          <AddCard
            fills={!isCompact}
            hint={t('search.importActionHint')}
            icon={LinkIcon}
            onPress={() => router.push('/import')}
            title={t('search.importAction')}
          />
          <AddCard
            fills={!isCompact}
            hint={t('search.uploadActionHint')}
            icon={CloudUploadIcon}
            onPress={() => router.push('/upload')}
            title={t('search.uploadAction')}
          />
        </View>
      </View>
    </View>
  );
}

function RecentSearches({ recent: { clear, items, record, remove } }: SearchStartProps) {
  const { t } = useTranslation();
  const searchAgain = (term: string) => {
    setSearchQuery(term);
    record(term);
  };
  return (
    <View style={styles.section}>
      <View style={styles.heading}>
        <AppText accessibilityRole="header" color="muted" variant="caption">
          {t('search.recentTitle')}
        </AppText>
        <AppPressable hitSlop={12} onPress={clear} style={({ pressed }) => pressed && styles.pressed}>
          <AppText color="accent" variant="caption">
            {t('search.clearRecent')}
          </AppText>
        </AppPressable>
      </View>
      <View style={styles.chips}>
        {items.map((term) => (
          <RecentChip key={term} onPress={() => searchAgain(term)} onRemove={() => remove(term)} term={term} />
        ))}
      </View>
    </View>
  );
}

function RecentChip({ term, onPress, onRemove }: { term: string; onPress: () => void; onRemove: () => void }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.chip, { backgroundColor: colors.card, borderColor: colors.border }]}>
      <AppPressable onPress={onPress} style={({ pressed }) => [styles.term, pressed && styles.pressed]}>
        <ClockIcon color={colors.muted} size={14} />
        <AppText numberOfLines={1} style={styles.termText} variant="caption">
          {term}
        </AppText>
      </AppPressable>
      <AppPressable
        accessibilityLabel={t('search.removeRecent', { term })}
        hitSlop={4}
        onPress={onRemove}
        style={({ pressed }) => [styles.remove, pressed && styles.pressed]}
      >
        <XIcon color={colors.muted} size={14} />
      </AppPressable>
    </View>
  );
}

type AddCardProps = {
  /** The card has half of a row. */
  fills: boolean;
  icon: AppIcon;
  title: string;
  hint: string;
  onPress: () => void;
};

function AddCard({ fills, icon, title, hint, onPress }: AddCardProps) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        fills && styles.filling,
        { backgroundColor: colors.card, borderColor: colors.border },
        pressed && styles.pressed,
      ]}
    >
      <IconTile icon={icon} />
      <View style={styles.texts}>
        <AppText variant="label">{title}</AppText>
        <AppText color="muted" variant="caption">
          {hint}
        </AppText>
      </View>
      <ChevronRightIcon color={colors.muted} size={18} />
    </AppPressable>
  );
}

/** Shown in place of results if the field holds a link. */
export function SearchLinkCard({ url }: { url: string }) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const router = useRouter();
  return (
    <View style={[styles.linkCard, { backgroundColor: colors.card, borderColor: colors.accentBorder }]}>
      <View style={styles.link}>
        <IconTile icon={LinkIcon} />
        <View style={styles.texts}>
          <AppText variant="label">{t('search.importDetected')}</AppText>
          <AppText color="muted" numberOfLines={2} style={styles.address} variant="caption">
            {url}
          </AppText>
        </View>
      </View>
      <AppButton
        icon={ArrowRightIcon}
        iconAtEnd
        label={t('search.importLink')}
        onPress={() => router.push({ pathname: '/import', params: { url } })}
        size="small"
        style={styles.importButton}
        variant="accent"
      />
    </View>
  );
}

function IconTile({ icon: Icon }: { icon: AppIcon }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.tile, { backgroundColor: colors.accentSoft }]}>
      <Icon color={colors.accent} size={19} />
    </View>
  );
}

const styles = StyleSheet.create({
  start: { gap: spacing.lg },
  section: { gap: spacing.sm },
  heading: { alignItems: 'center', flexDirection: 'row', justifyContent: 'space-between' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  chip: {
    alignItems: 'center',
    borderRadius: radii.pill,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    maxWidth: '100%',
  },
  term: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 6, minHeight: 38, paddingLeft: spacing.sm },
  termText: { flexShrink: 1 },
  remove: { alignItems: 'center', height: 38, justifyContent: 'center', width: 34 },
  cards: { gap: spacing.sm },
  sideBySide: { flexDirection: 'row' },
  card: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    flexDirection: 'row',
    gap: spacing.sm,
    padding: spacing.sm,
  },
  filling: { flex: 1 },
  tile: { alignItems: 'center', borderRadius: radii.sm, height: 40, justifyContent: 'center', width: 40 },
  texts: { flex: 1, gap: 2, minWidth: 0 },
  linkCard: { borderRadius: radii.md, borderWidth: 1, gap: spacing.sm, padding: spacing.md },
  link: { flexDirection: 'row', gap: spacing.sm },
  address: { fontFamily: typography.mono },
  importButton: { alignSelf: 'flex-end' },
  pressed: { opacity: 0.64 },
});
