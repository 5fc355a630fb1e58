import { StyleSheet } from 'react-native';
import { BackdropDrawing } from '@/ui/drawing/BackdropDrawing';
import { useDrawingId } from '@/ui/drawing/useDrawingId';
import { RadialGlow } from '@/ui/header/RadialGlow';
import { primitiveColors } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

/** A soft light behind the first messages. */
export function ChatTopWash() {
  const { isDark } = useAppTheme();
  const id = useDrawingId('chat-wash');
  return (
    <BackdropDrawing style={styles.wash}>
      <RadialGlow
        color={isDark ? primitiveColors.violetDark : primitiveColors.violet}
        cx={0.5}
        cy={0}
        id={id}
        middle={[0.58, 0.25]}
        peak={isDark ? 0.11 : 0.065}
        rx={0.78}
        ry={0.92}
      />
    </BackdropDrawing>
  );
}

const styles = StyleSheet.create({ wash: { bottom: undefined, height: 180 } });
