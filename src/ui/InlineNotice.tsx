import { StyleSheet, View, type ViewProps } from 'react-native';
import AlertIcon from 'lucide-react-native/icons/circle-alert';
import InfoIcon from 'lucide-react-native/icons/info';
import CloseIcon from 'lucide-react-native/icons/x';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from './AppPressable';
import { AppText } from './AppText';
import { primitiveColors, radii, spacing } from './theme';
import { useAppTheme } from './ThemeProvider';

type InlineNoticeProps = ViewProps & {
  message: string;
  tone?: 'info' | 'error';
  onClose?: () => void;
};

/**
 * A notice in inverted colours. Screen readers speak it when it appears. Callers that announce it themselves turn that
 * off.
 */
export function InlineNotice({ message, tone = 'info', onClose, style, ...props }: InlineNoticeProps) {
  const { colors } = useAppTheme();
  const { t } = useTranslation();
  const Icon = tone === 'error' ? AlertIcon : InfoIcon;
  return (
    <View
      accessibilityLiveRegion="polite"
      {...props}
      style={[styles.row, { backgroundColor: colors.foreground }, style]}
    >
      <Icon color={colors.background} size={18} />
      <AppText style={[styles.message, { color: colors.background }]} variant="caption">
        {message}
      </AppText>
      {onClose && (
        <AppPressable
          accessibilityLabel={t('common.close')}
          onPress={onClose}
          style={({ pressed }) => [styles.close, pressed && styles.pressed]}
        >
          <CloseIcon color={colors.background} size={18} />
        </AppPressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  /** Reaches into the notice's padding, so that the cross stands where the padding begins. */
  close: {
    alignItems: 'center',
    justifyContent: 'center',
    marginRight: -spacing.md,
    marginVertical: -10,
    minHeight: 44,
    width: 44,
  },
  message: { flex: 1 },
  pressed: { opacity: 0.7 },
  row: {
    alignItems: 'center',
    borderRadius: radii.sm,
    boxShadow: [{ offsetX: 0, offsetY: 4, blurRadius: 12, color: `${primitiveColors.ink}1A` }],
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 56,
    padding: spacing.md,
  },
});
