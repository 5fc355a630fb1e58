/*
 * Shows an announcement as a banner that can be opened or dismissed. Its tone picks the icon and
 * the colours, which the sheet's icon shares. A press on the text opens AnnouncementSheet, and the
 * cross starts a fold that ends with `onGone`. Both states live here, so the parent must keep the
 * banner mounted until `onGone`, or the fold is cut short.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import BellIcon from 'lucide-react-native/icons/bell';
import WarningIcon from 'lucide-react-native/icons/triangle-alert';
import XIcon from 'lucide-react-native/icons/x';
import { Foldable } from '@/features/cards/Foldable';
import { useTranslation } from '@/locales/useTranslation';
import { AppPressable } from '@/ui/AppPressable';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { radii, spacing, type ThemeColors } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { AnnouncementSheet } from './AnnouncementSheet';
import type { Announcement } from './useAnnouncement';

type AnnouncementBannerProps = {
  announcement: Announcement;
  /** At the press. The banner still folds away then. */
  onDismiss: () => void;
  /** When it has folded away. */
  onGone: () => void;
  /** It appears on a page that is already seen. */
  unfolds?: boolean;
};

/** The current announcement of the service, until the listener dismisses it. */
export function AnnouncementBanner({ announcement, onDismiss, onGone, unfolds }: AnnouncementBannerProps) {
  const { t } = useTranslation();
  const { colors } = useAppTheme();
  // Goes to true once and is never set back: a banner that has folded away needs a new mount to
  // appear again.
  const [isLeaving, setLeaving] = useState(false);
  // Only the sheet's `visible` follows this. The sheet stays mounted beside the Foldable, not
  // inside it.
  const [isOpen, setOpen] = useState(false);
  const { title, summary, tone } = announcement;
  // The icon is a component in a field. JSX accepts `<look.icon />` despite the small letter,
  // because a name with a dot is never taken for a built-in element.
  const look = getAnnouncementLook(tone, colors);
  return (
    <>
      <Foldable isLeaving={isLeaving} onGone={onGone} unfolds={unfolds}>
        <View style={styles.room}>
          <View style={[styles.banner, { backgroundColor: look.background, borderColor: look.border }]}>
            <AppPressable
              accessibilityLabel={t('announcement.open', { title })}
              onPress={() => setOpen(true)}
              style={({ pressed }) => [styles.open, pressed && styles.pressed]}
            >
              <look.icon color={look.color} size={17} />
              <View style={styles.texts}>
                <AppText numberOfLines={1} variant="label">
                  {title}
                </AppText>
                <AppText color="muted" numberOfLines={1} variant="caption">
                  {summary}
                </AppText>
              </View>
            </AppPressable>
            <AppPressable
              accessibilityLabel={t('announcement.dismiss')}
              onPress={() => {
                // The parent hears of the dismissal at once, without waiting for the fold, so it
                // can note it even if the page is left before the fold ends.
                setLeaving(true);
                onDismiss();
              }}
              style={({ pressed }) => [styles.dismiss, pressed && styles.pressed]}
            >
              <XIcon color={colors.muted} size={18} />
            </AppPressable>
          </View>
        </View>
      </Foldable>
      <AnnouncementSheet
        announcement={announcement}
        leading={<look.icon color={look.color} size={20} />}
        onClose={() => setOpen(false)}
        visible={isOpen}
      />
    </>
  );
}

type Look = { icon: AppIcon; color: string; background: string; border: string };

/**
 * `tone` is a plain string, not a closed set, so the default must give a complete look for values
 * that have no case here.
 */
function getAnnouncementLook(tone: string, colors: ThemeColors): Look {
  const { accent, accentSoft, card, danger } = colors;
  switch (tone) {
    // Critical and warning share the icon and the card background, and differ in the colour of
    // icon and border.
    case 'critical':
      return { icon: WarningIcon, color: danger, background: card, border: danger };
    case 'warning':
      return { icon: WarningIcon, color: accent, background: card, border: accent };
    // Border and background have the same colour, so no outline is seen around this one.
    case 'info':
      return { icon: BellIcon, color: accent, background: accentSoft, border: accentSoft };
    default:
      return { icon: BellIcon, color: accent, background: card, border: accent };
  }
}

/**
 * Text and cross are two pressables side by side, so dismissing doesn't open the sheet. Both are
 * at least 44 high, and the text takes the width that the cross leaves.
 */
const styles = StyleSheet.create({
  room: { paddingBottom: spacing.md },
  banner: { alignItems: 'center', borderRadius: radii.sm, borderWidth: 1, flexDirection: 'row' },
  open: {
    alignItems: 'center',
    flex: 1,
    flexDirection: 'row',
    gap: spacing.sm,
    minHeight: 44,
    paddingLeft: spacing.md,
    paddingVertical: spacing.xs,
  },
  texts: { flex: 1 },
  dismiss: { alignItems: 'center', height: 44, justifyContent: 'center', width: 44 },
  pressed: { opacity: 0.64 },
});
