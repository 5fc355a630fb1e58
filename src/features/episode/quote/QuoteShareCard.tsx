/*
 * Lays out a quote in the shared card frame, from which a picture can be taken through the ref.
 * The ref, the cover, the podcast name and the readiness callback pass to the frame untouched, and
 * the link becomes the value of its QR code. The card itself adds the quote, two large pale
 * quotation marks and the time.
 */
import type { Ref } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import MicIcon from 'lucide-react-native/icons/mic';
import { ShareCardFrame } from '@/features/cards/share/ShareCardFrame';
import { shareCardText } from '@/features/cards/share/shareCardText';
import { AppText } from '@/ui/AppText';
import { radii, spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

type QuoteShareCardProps = {
  /** The view whose picture is taken. */
  ref: Ref<View>;
  content: string;
  coverUrl: string | null;
  episodeTitle: string;
  podcastName: string;
  /** Opens the episode where the quote was said. */
  link: string;
  /**
   * Null leaves out the whole row, icon included.
   */
  timeLabel: string | null;
  onReadyChange: (ready: boolean) => void;
};

/** The picture of a quote. */
export function QuoteShareCard({ content, episodeTitle, link, timeLabel, ...frame }: QuoteShareCardProps) {
  const { colors } = useAppTheme();
  // Font scaling is off for all text drawn here, so the text size set on the device does not
  // change the picture. The marks are hidden from accessibility because the label of the frame
  // already puts the quote in quotation marks.
  return (
    <ShareCardFrame
      {...frame}
      accessibilityLabel={`“${content}” — ${episodeTitle}`}
      episodeTitle={episodeTitle}
      qrValue={link}
      testID="quote-share-card"
    >
      <View style={[styles.quote, { backgroundColor: colors.card, borderColor: colors.border }]}>
        <Text allowFontScaling={false} aria-hidden style={[styles.mark, styles.opening, { color: colors.muted }]}>
          “
        </Text>
        <Text allowFontScaling={false} aria-hidden style={[styles.mark, styles.closing, { color: colors.muted }]}>
          ”
        </Text>
        <AppText allowFontScaling={false} style={shareCardText.body}>
          {content}
        </AppText>
        {timeLabel && (
          <View style={shareCardText.metaRow}>
            <MicIcon color={colors.muted} size={14} />
            <AppText allowFontScaling={false} color="muted" style={shareCardText.meta}>
              {timeLabel}
            </AppText>
          </View>
        )}
      </View>
    </ShareCardFrame>
  );
}

/**
 * The marks are placed absolutely and take no room from the text. The closing one hangs 30 below
 * the box, whose hidden overflow cuts off that part of its 64 high line.
 */
const styles = StyleSheet.create({
  closing: { bottom: -30, right: spacing.xs },
  mark: { fontFamily: typography.bold, fontSize: 64, lineHeight: 64, opacity: 0.2, position: 'absolute' },
  opening: { left: spacing.xs, top: 0 },
  quote: {
    borderRadius: radii.sm,
    borderWidth: StyleSheet.hairlineWidth,
    gap: spacing.sm,
    overflow: 'hidden',
    padding: spacing.md,
  },
});
