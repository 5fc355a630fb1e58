import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, RadialGradient, Rect, Stop } from 'react-native-svg';
import type { UserList } from '@/core/client/records/lists';
import { useDrawingId } from '@/ui/drawing/useDrawingId';
import { Skeleton } from '@/ui/skeleton/Skeleton';
import { useAppTheme } from '@/ui/ThemeProvider';
import { createListHeaderTint } from '../tint/listHeaderTint';
import { ListIcon } from './listIcons';

/** Both plates are moved from the middle of the box, by the same amount right and down. */
const sizes = {
  card: { box: 44, plate: 36, radius: 10, back: -2, turn: '-7deg', front: 2, icon: 19, stroke: 1.9, blur: 6, drop: 2 },
  detail: {
    box: 68,
    plate: 56,
    radius: 15,
    back: -3.5,
    turn: '-6.5deg',
    front: 2.5,
    icon: 28,
    stroke: 1.85,
    blur: 14,
    drop: 6,
  },
} as const;

type ListIconBadgeProps = {
  icon: string | null | undefined;
  type: UserList['Type'];
  size: keyof typeof sizes;
};

/** A list's face: its icon on a sheet of paper, over a plate in the colour of its kind. */
export const ListIconBadge = memo(function ListIconBadge({ icon, type, size }: ListIconBadgeProps) {
  const { isDark } = useAppTheme();
  const tint = useMemo(() => createListHeaderTint(type, isDark), [isDark, type]);
  const { box, plate, radius, back, turn, front, icon: iconSize, stroke, blur, drop } = sizes[size];
  const plateStyle = {
    borderRadius: radius,
    height: plate,
    left: (box - plate) / 2,
    top: (box - plate) / 2,
    width: plate,
  };
  return (
    <View aria-hidden style={[styles.box, { height: box, width: box }]}>
      <View
        style={[
          styles.plate,
          plateStyle,
          {
            backgroundColor: tint.folioTab,
            boxShadow: `0 2px 6px ${tint.folioTabShadow}`,
            opacity: isDark ? 0.88 : 0.92,
            transform: [{ translateX: back }, { translateY: back }, { rotate: turn }],
          },
        ]}
      />
      <View
        style={[
          styles.plate,
          styles.front,
          plateStyle,
          {
            backgroundColor: tint.folioSurfaceTop,
            borderColor: tint.folioBorder,
            boxShadow: `0 ${drop}px ${blur}px ${size === 'card' ? tint.folioCardShadow : tint.tileShadow}`,
            transform: [{ translateX: front }, { translateY: front }],
          },
        ]}
      >
        <Paper radius={radius - 1} side={plate - 2} tint={tint} />
        <ListIcon color={tint.folioIcon} size={iconSize} strokeWidth={stroke} value={icon} />
      </View>
    </View>
  );
});

export function ListIconBadgeSkeleton({ size = 'card' }: { size?: keyof typeof sizes }) {
  const { box, radius } = sizes[size];
  return <Skeleton style={{ borderRadius: radius, height: box, width: box }} />;
}

type PaperProps = { side: number; radius: number; tint: ReturnType<typeof createListHeaderTint> };

function Paper({ side, radius, tint }: PaperProps) {
  const id = useDrawingId('list-badge');
  return (
    <Svg height={side} style={styles.paper} width={side}>
      <Defs>
        <LinearGradient id={`${id}-paper`} x1="0.15" x2="0.85" y1="0" y2="1">
          <Stop offset={0} stopColor={tint.folioSurfaceTop} />
          <Stop offset={1} stopColor={tint.folioSurfaceBottom} />
        </LinearGradient>
        <RadialGradient cx="50%" cy="45%" id={`${id}-aura`} r="62%">
          <Stop offset={0} stopColor={tint.folioAuraColor} stopOpacity={tint.folioAuraOpacity} />
          <Stop offset={1} stopColor={tint.folioAuraColor} stopOpacity={0} />
        </RadialGradient>
      </Defs>
      <Rect fill={`url(#${id}-paper)`} height={side} rx={radius} width={side} />
      <Rect fill={`url(#${id}-aura)`} height={side} rx={radius} width={side} />
    </Svg>
  );
}

const styles = StyleSheet.create({
  box: { pointerEvents: 'none' },
  plate: { position: 'absolute' },
  front: { alignItems: 'center', borderWidth: 1, justifyContent: 'center' },
  paper: { left: 0, position: 'absolute', top: 0 },
});
