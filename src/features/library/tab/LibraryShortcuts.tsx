import { StyleSheet, useWindowDimensions, View } from 'react-native';
import { useRouter } from 'expo-router';
import CloudDownloadIcon from 'lucide-react-native/icons/cloud-download';
import CloudUploadIcon from 'lucide-react-native/icons/cloud-upload';
import LinkIcon from 'lucide-react-native/icons/link';
import SearchIcon from 'lucide-react-native/icons/search';
import { platformCapabilities } from '@/core/platformCapabilities';
import { useTranslation } from '@/locales/useTranslation';
import { useOfflineSelector } from '@/media-services/offline/offlineContext';
import type { AppHref } from '@/navigation/routes';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { getEvenScale } from '@/ui/evenLabels';
import { SEGMENTED_CONTROL_STACK_MAX_WIDTH } from '@/ui/layout/narrowForms';
import { useTextScale } from '@/ui/textSize';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

const WRAP_MIN_FONT_SCALE = 1.8;
const MAX_SHOWN_COUNT = 99;
const LABEL_SIZE = 12;
const LARGEST_LABEL_SCALE = 1.25;

/** The buttons above the lists: search, import, uploads and downloads. */
export function LibraryShortcuts() {
  const { t } = useTranslation();
  const { width } = useWindowDimensions();
  const fontScale = useTextScale();
  const downloadCount = useOfflineSelector(({ episodes }) => episodes.length);
  const wraps = width < SEGMENTED_CONTROL_STACK_MAX_WIDTH && fontScale >= WRAP_MIN_FONT_SCALE;
  const tiles: Omit<TileProps, 'labelScale' | 'wraps'>[] = [
    { href: '/search', icon: SearchIcon, label: t('library.shortcuts.search') },
    { href: '/import', icon: LinkIcon, label: t('library.shortcuts.import') },
    { href: '/upload', icon: CloudUploadIcon, label: t('library.shortcuts.upload') },
  ];
  if (platformCapabilities.offlineDownloads) {
    tiles.push({ count: downloadCount, href: '/downloads', icon: CloudDownloadIcon, label: t('you.downloads') });
  }
  const columns = wraps ? 2 : tiles.length;
  const tileWidth = (width - 2 * spacing.md - (columns - 1) * spacing.xs) / columns;
  const labelScale = getEvenScale(
    tiles.map(({ label }) => label),
    tileWidth - 2 * spacing.xxs - 2 * StyleSheet.hairlineWidth - 1,
    LABEL_SIZE * Math.min(fontScale, LARGEST_LABEL_SCALE),
  );
  return (
    <View style={[styles.tiles, wraps && styles.wrapping]}>
      {tiles.map((tile) => (
        <Tile {...tile} key={tile.label} labelScale={labelScale} wraps={wraps} />
      ))}
    </View>
  );
}

type TileProps = { icon: AppIcon; label: string; labelScale: number; href: AppHref; wraps: boolean; count?: number };

function Tile({ icon: Icon, label, labelScale, href, wraps, count = 0 }: TileProps) {
  const router = useRouter();
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityLabel={label}
      aria-valuetext={count > 0 ? String(count) : undefined}
      onPress={() => router.push(href)}
      style={({ pressed }) => [
        styles.tile,
        { backgroundColor: `${colors.card}B8`, borderColor: colors.border },
        wraps ? styles.halfTile : styles.sharing,
        pressed && styles.pressed,
      ]}
    >
      <Icon color={colors.foreground} size={19} />
      <AppText
        fits={1}
        maxFontSizeMultiplier={LARGEST_LABEL_SCALE}
        sizeScale={labelScale}
        style={styles.label}
        variant="caption"
      >
        {label}
      </AppText>
      {count > 0 && (
        <View style={[styles.badge, { backgroundColor: colors.accent }]}>
          <AppText maxFontSizeMultiplier={1} style={[styles.count, { color: colors.onAccent }]} variant="caption">
            {count > MAX_SHOWN_COUNT ? `${MAX_SHOWN_COUNT}+` : count}
          </AppText>
        </View>
      )}
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', gap: spacing.xs },
  wrapping: { flexWrap: 'wrap' },
  tile: {
    alignItems: 'center',
    borderRadius: radii.md,
    borderWidth: StyleSheet.hairlineWidth,
    gap: spacing.xxs,
    justifyContent: 'center',
    minHeight: 58,
    padding: spacing.xxs,
  },
  halfTile: { width: '48.5%' },
  pressed: { opacity: 0.65 },
  sharing: { flex: 1, minWidth: 0 },
  label: { fontSize: LABEL_SIZE, lineHeight: 16 },
  badge: {
    alignItems: 'center',
    borderRadius: radii.pill,
    minWidth: 18,
    paddingHorizontal: 5,
    position: 'absolute',
    right: 6,
    top: 5,
  },
  count: { fontFamily: typography.semibold, fontSize: 10.5, fontVariant: ['tabular-nums'], lineHeight: 16 },
});
