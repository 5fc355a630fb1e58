import SmartphoneIcon from 'lucide-react-native/icons/smartphone';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '../AppText';
import { radii, spacing, typography } from '../theme';
import { useAppTheme } from '../ThemeProvider';

type SettingsItemProps = {
  title?: string;
  description?: string;
  /** Marks a setting of this device, which the account does not store. */
  deviceOnly?: boolean;
  /** A line above it. */
  divider?: boolean;
  /** What changes the setting. */
  children?: ReactNode;
};

/** One setting of a `SettingsSection`. */
export function SettingsItem({ title, description, deviceOnly = false, divider = false, children }: SettingsItemProps) {
  const { colors } = useAppTheme();
  const hasTitleRow = title !== undefined || deviceOnly;
  return (
    <View style={[styles.item, divider && [styles.divider, { borderColor: colors.border }]]}>
      {(hasTitleRow || description !== undefined) && (
        <View style={styles.texts}>
          {hasTitleRow && (
            <View style={styles.titleRow}>
              {title !== undefined && (
                <AppText style={styles.title} variant="label">
                  {title}
                </AppText>
              )}
              {deviceOnly && <DeviceOnlyNote />}
            </View>
          )}
          {description !== undefined && (
            <AppText color="muted" variant="caption">
              {description}
            </AppText>
          )}
        </View>
      )}
      {children}
    </View>
  );
}

export function DeviceOnlyNote() {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  return (
    <View style={[styles.note, { backgroundColor: colors.cardSecondary }]}>
      <SmartphoneIcon color={colors.muted} size={11} />
      <AppText color="muted" style={styles.noteText} variant="caption">
        {t('settings.deviceOnly')}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  item: { gap: 14, paddingHorizontal: spacing.md, paddingVertical: 14 },
  divider: { borderTopWidth: StyleSheet.hairlineWidth },
  texts: { gap: spacing.xxs },
  titleRow: {
    alignItems: 'center',
    columnGap: spacing.xs,
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-between',
    rowGap: spacing.xxs,
  },
  title: { flexShrink: 1, fontFamily: typography.semibold, fontSize: 14.5, lineHeight: 20 },
  note: {
    alignItems: 'center',
    alignSelf: 'flex-start',
    borderRadius: radii.pill,
    flexDirection: 'row',
    gap: spacing.xxs,
    maxWidth: '100%',
    paddingHorizontal: 8,
    paddingVertical: 2,
  },
  noteText: { flexShrink: 1, fontFamily: typography.medium, fontSize: 11, lineHeight: 15 },
});
