import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import { AppText } from '@/ui/AppText';
import type { AppIcon } from '@/ui/icon';
import { growth } from '@/ui/textSize';
import { spacing, typography } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { CompactPart } from './headerParts';
import type { CollapsibleDetailHeader } from './useCollapsibleDetailHeader';

type CompactTitleProps = {
  header: CollapsibleDetailHeader;
  title: string;
  subtitle?: string | null;
  subtitleIcon?: AppIcon;
  /** The theme's muted colour unless given. */
  subtitleColor?: string;
};

/** Names the page in its top bar while the header is small. */
export function CompactTitle({ header, title, subtitle, subtitleIcon: Icon, subtitleColor }: CompactTitleProps) {
  const { colors } = useAppTheme();
  const color = subtitleColor ?? colors.muted;
  return (
    <CompactPart header={header} style={styles.place}>
      <Animated.View style={header.besideCoverStyle}>
        <AppText maxFontSizeMultiplier={1.3} numberOfLines={1} style={styles.title}>
          {title}
        </AppText>
        {subtitle ? (
          <View style={styles.line}>
            {Icon && <Icon color={color} size={11} />}
            <AppText
              maxFontSizeMultiplier={growth.little}
              numberOfLines={1}
              style={[styles.subtitle, { color }]}
              variant="caption"
            >
              {subtitle}
            </AppText>
          </View>
        ) : null}
      </Animated.View>
    </CompactPart>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, minWidth: 0, overflow: 'hidden' },
  title: { fontFamily: typography.bold, fontSize: 14.5, lineHeight: 18 },
  line: { alignItems: 'center', flexDirection: 'row', gap: spacing.xxs },
  subtitle: { flexShrink: 1, fontSize: 12, fontVariant: ['tabular-nums'], lineHeight: 16 },
});
