import { useIsFocused } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useContentOverlayBottom, useInsetsOrNone } from '@/ui/screenInsets';
import { spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { useToastPlacement } from '@/ui/toast/ToastPlacement';
import { OpmlReviewButtons, type OpmlReviewButtonsProps } from './OpmlReviewButtons';

type OpmlReviewFooterProps = OpmlReviewButtonsProps & {
  /** The tab with the footer is in front. */
  isShown: boolean;
};

/** Keeps the buttons in sight while the feeds scroll. */
export function OpmlReviewFooter({ isShown, ...props }: OpmlReviewFooterProps) {
  const { colors } = useAppTheme();
  const { bottom, left, right } = useInsetsOrNone();
  const overlayBottom = useContentOverlayBottom();
  const [buttonsHeight, setButtonsHeight] = useState(0);
  // Toasts appear above the buttons.
  useToastPlacement({
    bottom: overlayBottom + buttonsHeight + spacing.sm,
    enabled: useIsFocused() && isShown && buttonsHeight > 0,
  });
  return (
    <View
      style={[
        styles.footer,
        {
          backgroundColor: colors.background,
          borderColor: colors.border,
          paddingBottom: bottom + overlayBottom + spacing.xs,
          paddingLeft: left + spacing.md,
          paddingRight: right + spacing.md,
        },
      ]}
    >
      <OpmlReviewButtons {...props} onLayout={({ nativeEvent }) => setButtonsHeight(nativeEvent.layout.height)} />
    </View>
  );
}

const styles = StyleSheet.create({
  footer: { borderTopWidth: StyleSheet.hairlineWidth, paddingTop: spacing.sm },
});
