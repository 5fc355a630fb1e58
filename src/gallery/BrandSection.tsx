import { StyleSheet, View } from 'react-native';
import { useEnterpriseConsolePrompt } from '@/features/account/console/useEnterpriseConsolePrompt';
import { PushBanner } from '@/features/push/PushBanner';
import { FloatingTabBar } from '@/shell/navigation/FloatingTabBar';
import { AppleIcon } from '@/ui/brand/AppleIcon';
import { BrandAmbientWash } from '@/ui/brand/BrandAmbientWash';
import { GitHubIcon } from '@/ui/brand/GitHubIcon';
import { GoogleIcon } from '@/ui/brand/GoogleIcon';
import { QrCode } from '@/ui/brand/QrCode';
import { AppButton } from '@/ui/Button';
import { useTextScale } from '@/ui/textSize';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';
import { Specimen } from './Specimen';

const message = { type: 'transcribe-done', episodeSeq: '1', environment: 'beta', recipientUserId: 'mira' } as const;
const stay = () => {};

export function BrandSection() {
  const { colors } = useAppTheme();
  const fontScale = useTextScale();
  const openConsolePrompt = useEnterpriseConsolePrompt();
  return (
    <>
      <Specimen title="Marks of other companies">
        <GoogleIcon multicolor size={32} />
        <GoogleIcon color={colors.foreground} size={32} />
        <AppleIcon color={colors.foreground} size={32} />
        <GitHubIcon color={colors.foreground} size={32} />
      </Specimen>
      <Specimen title="Code to scan">
        <QrCode
          background={colors.card}
          foreground={colors.foreground}
          size={160}
          value="https://www.example.com/dashboard/episodes/1101"
        />
      </Specimen>
      <Specimen column title="Evening light behind sign-in and connections">
        <View style={[styles.wash, { backgroundColor: colors.background }]}>
          <BrandAmbientWash />
        </View>
      </Specimen>
      <Specimen column title="An episode is ready">
        <View style={{ height: 110 * fontScale }}>
          <PushBanner message={message} onClose={stay} onOpen={stay} />
        </View>
      </Specimen>
      <Specimen title="Tabs of wide windows, and beside a vertical bar of the system">
        <View style={[styles.window, { backgroundColor: colors.accentSoft }]}>
          <FloatingTabBar />
        </View>
        <View style={[styles.window, styles.narrow, { backgroundColor: colors.accentSoft }]}>
          <FloatingTabBar verticalBarEdge="left" />
        </View>
      </Specimen>
      <Specimen title="A page that only the web has">
        <AppButton label="Enterprise Console" onPress={() => void openConsolePrompt()} variant="secondary" />
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({
  window: { borderRadius: radii.lg, height: 260, width: 340 },
  narrow: { width: 120 },
  wash: { borderRadius: radii.lg, height: 320, overflow: 'hidden' },
});
