/*
 * Shows header washes with a top bar, the signed-out screen and a piece of markdown. The first two
 * are drawn in bordered boxes that stand for a screen, all under a context that says no native
 * header is shown. The theme gives the boxes their colours.
 */
import { HeaderShownContext } from 'expo-router/react-navigation';
import { StyleSheet, View } from 'react-native';
import LibraryIcon from 'lucide-react-native/icons/library';
import PlayIcon from 'lucide-react-native/icons/play';
import ShareIcon from 'lucide-react-native/icons/share';
import { AmbientHeaderWash } from '@/ui/header/AmbientHeaderWash';
import { DetailTopNavBar } from '@/ui/header/DetailTopNavBar';
import { HeaderCircleButton } from '@/ui/header/HeaderCircleButton';
import type { WashTone } from '@/ui/header/washTones';
import { MarkdownText } from '@/ui/markdown/MarkdownText';
import { SignedOutScreen } from '@/ui/signedOut/SignedOutScreen';
import { radii, spacing } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

/**
 * Each tone gets a box of its own and is also its key. The type lets only tones known to the wash
 * be listed.
 */
const tones: WashTone[] = ['violet', 'warm', 'ask'];

/**
 * Tries two levels of headings, bold text, a link, code, a list, an item that starts at 12 and a
 * quote. The lines must stay at the left edge, because spaces before them would become part of the
 * markdown. The backticks are escaped, as they would otherwise end the template string.
 */
const changelog = `# What is new
Episodes open **faster**, and long ones scroll
without a pause.

## Reading
- Quotes can be shared as a [picture](https://example.com)
- Times are written \`12:34\`
12) The twelfth item keeps its number

> Thank you for writing to us.`;

export function HeaderSection() {
  const { colors } = useAppTheme();
  // An array that can be nested in another. The signed-out box adds `styles.screen` after it, and
  // since the later style wins, its height is 560 and not 230.
  const frame = [styles.frame, { backgroundColor: colors.background, borderColor: colors.border }];
  return (
    // As on the screens that use them, which have no native header.
    <HeaderShownContext value={false}>
      <Specimen column title="Header wash in its tones, with the top bar of a detail page">
        {tones.map((tone) => (
          <View key={tone} style={frame}>
            <AmbientHeaderWash tone={tone} />
            <DetailTopNavBar canGoBack={false}>
              <View style={styles.actions}>
                <HeaderCircleButton accessibilityLabel="Share" icon={ShareIcon} />
                <HeaderCircleButton accessibilityLabel="Play" icon={PlayIcon} iconFill={colors.foreground} />
                <HeaderCircleButton accessibilityLabel="Loading" icon={PlayIcon} loading />
              </View>
            </DetailTopNavBar>
          </View>
        ))}
      </Specimen>
      <Specimen column title="Signed out">
        <View style={[frame, styles.screen]}>
          <SignedOutScreen
            description="Sign in to keep episodes, clips and lists together on every device."
            icon={LibraryIcon}
            showBack
            title="Library"
          />
        </View>
      </Specimen>
      <Specimen column title="Markdown">
        <MarkdownText markdown={changelog} />
      </Specimen>
    </HeaderShownContext>
  );
}

/**
 * The fixed height gives the wash and the bar a box to fill, and the hidden overflow cuts off what
 * reaches past its rounded corners. The actions take up the rest of the bar and line up at its
 * end.
 */
const styles = StyleSheet.create({
  frame: { borderRadius: radii.md, borderWidth: 1, height: 230, overflow: 'hidden' },
  screen: { height: 560 },
  actions: { flex: 1, flexDirection: 'row', gap: 6, justifyContent: 'flex-end', paddingLeft: spacing.xs },
});
