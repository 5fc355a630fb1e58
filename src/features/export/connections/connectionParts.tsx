import ArrowUpRightIcon from 'lucide-react-native/icons/arrow-up-right';
import UnlinkIcon from 'lucide-react-native/icons/unlink';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import { AppButton } from '@/ui/Button';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export const ButtonRow = ({ children }: { children: ReactNode }) => <View style={styles.row}>{children}</View>;

type DisconnectButtonProps = { service: string; loading: boolean; onPress: () => void };

export function DisconnectButton({ service, loading, onPress }: DisconnectButtonProps) {
  const { t } = useTranslation();
  return (
    <AppButton
      accessibilityLabel={`${t('connections.disconnect')}, ${service}`}
      icon={UnlinkIcon}
      iconSize={15}
      label={t('connections.disconnect')}
      loading={loading}
      onPress={onPress}
      size="small"
      variant="outline"
    />
  );
}

/** Leads to a page outside the app. */
export function InlineLink({ label, onPress }: { label: string; onPress: () => void }) {
  const { colors } = useAppTheme();
  return (
    <AppPressable
      accessibilityRole="link"
      hitSlop={13}
      onPress={onPress}
      style={({ pressed }) => [styles.link, pressed && styles.pressed]}
    >
      <AppText color="accent" style={styles.linkText} variant="caption">
        {label}
      </AppText>
      <ArrowUpRightIcon color={colors.accent} size={13} />
    </AppPressable>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: spacing.xs },
  link: { alignItems: 'center', flexDirection: 'row', flexShrink: 1, gap: 2 },
  linkText: { flexShrink: 1 },
  pressed: { opacity: 0.64 },
});
