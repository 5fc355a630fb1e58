import { Fragment, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppText } from '@/ui/AppText';
import { useKeyboardShortcuts } from '@/ui/keyboard/KeyboardShortcutsProvider';
import { AfterFirstScreen } from '@/ui/rendering/AfterFirstScreen';
import { BottomSheetScrollView } from '@/ui/sheet/BottomSheetBody';
import { BottomSheetModal } from '@/ui/sheet/BottomSheetModal';
import { BottomSheetScaffold } from '@/ui/sheet/BottomSheetScaffold';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { SHORTCUT_SECTIONS, type KeyCombinations } from './shortcutTable';

/** Shift and "?" lists the keys, on every screen. */
export function KeyboardShortcutsHelp() {
  const { t } = useTranslation();
  const [visible, setVisible] = useState(false);
  useKeyboardShortcuts([
    {
      id: 'app.help',
      input: '/',
      modifiers: ['shift'],
      title: t('keyboard.showHelp'),
      onPress: () => setVisible(true),
    },
  ]);
  return (
    <AfterFirstScreen>
      <KeyboardShortcutsHelpSheet onClose={() => setVisible(false)} visible={visible} />
    </AfterFirstScreen>
  );
}

function KeyboardShortcutsHelpSheet({ visible, onClose }: { visible: boolean; onClose: () => void }) {
  const { t } = useTranslation();
  return (
    <BottomSheetModal onClose={onClose} testID="keyboard-shortcuts-help" visible={visible} wideWidth="medium">
      <BottomSheetScaffold onClose={onClose} title={t('keyboard.helpTitle')}>
        <BottomSheetScrollView
          bounces={false}
          contentContainerStyle={styles.content}
          showsVerticalScrollIndicator={false}
        >
          {SHORTCUT_SECTIONS.map(({ title, rows }) => (
            <View key={title}>
              <AppText accessibilityRole="header" color="muted" variant="label">
                {t(title) as string}
              </AppText>
              {rows.map((row, position) => (
                <ShortcutRow
                  isLast={position === rows.length - 1}
                  key={row.title}
                  {...row}
                  title={t(row.title) as string}
                />
              ))}
            </View>
          ))}
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

function ShortcutRow({ title, keys, isLast }: { title: string; keys: KeyCombinations; isLast: boolean }) {
  const { colors } = useAppTheme();
  return (
    <View
      accessibilityLabel={[title, ...keys.map((combination) => combination.join('+'))].join(', ')}
      accessible
      style={[styles.row, !isLast && { borderBottomWidth: StyleSheet.hairlineWidth, borderColor: colors.border }]}
    >
      <AppText style={styles.title}>{title}</AppText>
      <View style={styles.keys}>
        {keys.map((combination, position) => (
          <Fragment key={combination.join('+')}>
            {position > 0 && (
              <AppText color="muted" variant="caption">
                /
              </AppText>
            )}
            {combination.map((key) => (
              <KeyCap key={key} label={key} />
            ))}
          </Fragment>
        ))}
      </View>
    </View>
  );
}

function KeyCap({ label }: { label: string }) {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.cap, { backgroundColor: colors.cardSecondary, borderColor: colors.border }]}>
      <AppText maxFontSizeMultiplier={1.4} style={styles.capLabel}>
        {label}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: spacing.lg, paddingBottom: spacing.lg, paddingHorizontal: spacing.md },
  row: { alignItems: 'center', flexDirection: 'row', gap: spacing.sm, minHeight: 44, paddingVertical: spacing.xs },
  title: { flex: 1 },
  keys: { alignItems: 'center', flexDirection: 'row', gap: 6 },
  cap: {
    alignItems: 'center',
    borderRadius: 7,
    borderWidth: StyleSheet.hairlineWidth,
    minWidth: 28,
    paddingHorizontal: 7,
    paddingVertical: 3,
  },
  capLabel: { fontFamily: typography.medium, fontSize: 13, lineHeight: 18 },
});
