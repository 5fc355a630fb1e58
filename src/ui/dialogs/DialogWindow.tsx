import { useState, type ReactNode } from 'react';
import { Modal, ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '../AppPressable';
import { AppText } from '../AppText';
import { AppButton } from '../Button';
import { fadeIn, fadeOut, LinearFade } from '../drawing/LinearFade';
import { useScrollEdges } from '../drawing/useScrollEdges';
import { useEscapeHandler } from '../keyboard/KeyboardShortcutsProvider';
import { useInsetsOrNone } from '../screenInsets';
import { HASTY_MS } from '../tasks/doublePress';
import { SecondPressCover } from '../tasks/SecondPressCover';
import { growth } from '../textSize';
import { radii, spacing } from '../theme';
import { useAppTheme } from '../ThemeProvider';

export type ConfirmDialogOptions = {
  title?: string;
  description?: string;
  /** Drawn below the texts. It scrolls with them. */
  content?: ReactNode;
  confirmLabel?: string;
  cancelLabel?: string;
  destructive?: boolean;
  /** Back may have opened it. A second press within a moment was still meant for the page, and is no answer. */
  followsBack?: boolean;
  /** A notice has one button and asks nothing. */
  notice?: boolean;
};

type DialogWindowProps = { options: ConfirmDialogOptions; close: (result: boolean) => void };

export function DialogWindow({ options, close }: DialogWindowProps) {
  const { title, description, content, confirmLabel, cancelLabel, destructive, followsBack, notice } = options;
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  const { height } = useWindowDimensions();
  const { bottom, top } = useInsetsOrNone();
  const { hasAfter, hasBefore, measuring } = useScrollEdges();
  const fade = { color: colors.card, direction: 'down' } as const;
  const cancel = () => close(false);
  const [openedAt] = useState(() => performance.now());
  const goBack = () => {
    if (!followsBack || performance.now() - openedAt > HASTY_MS) cancel();
  };
  useEscapeHandler(goBack);
  return (
    <Modal
      animationType="none"
      navigationBarTranslucent
      onRequestClose={goBack}
      statusBarTranslucent
      transparent
      visible
    >
      {/* Without `collapsable`, Android would put the scrim behind this view, where no tap reaches it. */}
      <View accessibilityViewIsModal collapsable={false} style={styles.layer} testID="dialog">
        <View
          aria-label={title}
          role="alertdialog"
          style={[
            styles.box,
            {
              backgroundColor: colors.card,
              borderColor: colors.border,
              maxHeight: height - 2 * Math.max(bottom, top, spacing.lg),
            },
          ]}
        >
          <View style={styles.body}>
            <ScrollView
              {...measuring}
              bounces={false}
              contentContainerStyle={styles.content}
              showsVerticalScrollIndicator={false}
              style={styles.scroller}
            >
              <View style={styles.texts}>
                <AppText accessibilityRole="header" maxFontSizeMultiplier={growth.half} variant="title">
                  {title ?? ''}
                </AppText>
                {description !== undefined && withoutStop(description) !== withoutStop(title) && (
                  <AppText color="muted" textBreakStrategy="balanced">
                    {description}
                  </AppText>
                )}
              </View>
              {content}
            </ScrollView>
            {hasBefore && (
              <View style={[styles.fade, styles.upperFade]}>
                <LinearFade {...fade} stops={fadeOut} />
              </View>
            )}
            {hasAfter && (
              <View style={[styles.fade, styles.lowerFade]}>
                <LinearFade {...fade} stops={fadeIn} />
              </View>
            )}
          </View>
          <View style={styles.buttons}>
            {!notice && (
              <AppButton
                label={cancelLabel ?? t('common.cancel')}
                onPress={cancel}
                style={styles.button}
                variant="outline"
              />
            )}
            <AppButton
              label={confirmLabel ?? t(notice ? 'common.ok' : 'common.continue')}
              onPress={() => close(true)}
              style={styles.button}
              variant={destructive ? 'destructive' : 'primary'}
            />
          </View>
        </View>
        {/* Drawn behind the box but placed after it, because a browser focuses the first element. */}
        <AppPressable
          accessible={false}
          tabIndex={-1}
          onPress={cancel}
          style={[StyleSheet.absoluteFill, styles.scrim, { backgroundColor: colors.scrim }]}
          testID="dialog-scrim"
        />
        <SecondPressCover opened={options} />
      </View>
    </Modal>
  );
}

/** A title has no full stop in some languages; the same sentence has one as a description. */
const withoutStop = (text = '') => text.replace(/[.。]$/, '');

const styles = StyleSheet.create({
  layer: { alignItems: 'center', flex: 1, justifyContent: 'center', paddingHorizontal: spacing.md },
  scrim: { zIndex: -1 },
  box: { borderRadius: radii.lg, borderWidth: 1, gap: spacing.lg, maxWidth: 380, padding: spacing.lg, width: '100%' },
  body: { flexShrink: 1 },
  scroller: { flexGrow: 0, flexShrink: 1 },
  content: { gap: spacing.lg },
  /** Where the texts go on, no line ends in its middle. */
  fade: { height: 40, left: 0, pointerEvents: 'none', position: 'absolute', right: 0 },
  upperFade: { top: 0 },
  lowerFade: { bottom: 0 },
  texts: { gap: spacing.xs },
  /** Two buttons share the row. If a label needs more than half of it, they stand below each other. */
  buttons: { flexDirection: 'row', flexWrap: 'wrap-reverse', gap: spacing.sm },
  button: { flexGrow: 1, maxWidth: '100%', minWidth: '47%' },
});
