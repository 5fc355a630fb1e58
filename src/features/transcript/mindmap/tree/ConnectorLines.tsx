import { memo } from 'react';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import type { MindmapConnector } from '@/core/content/mindmapConnectors';
import { useAppTheme } from '@/ui/ThemeProvider';
import { getMindmapBranchColors } from '../mindmapPalette';
import { BranchDot } from './BranchDot';
import { DOT_SIZE, getColumnCenter, INDENT, LINE, ROW_AXIS } from './treeGeometry';

const ELBOW_RADIUS = 8;
const ELBOW_HEIGHT = ROW_AXIS + LINE / 2;
/** Free room between an elbow and the line that goes on below it. */
const CLEARANCE = 2;

type ConnectorLinesProps = {
  connector: MindmapConnector;
  depth: number;
  hasChildren: boolean;
  collapsed: boolean;
};

/** The lines in the indentation of one row: from its parent, to its children, and those of other branches that pass. */
export const ConnectorLines = memo(function ConnectorLines({
  connector,
  depth,
  hasChildren,
  collapsed,
}: ConnectorLinesProps) {
  const { colors, isDark } = useAppTheme();
  const lineColor = (index: number) => getMindmapBranchColors(isDark, index).line;
  const own = lineColor(connector.colorIndex);
  const center = getColumnCenter(depth);
  const { parentDepth, nextSiblingColorIndex, through } = connector;
  const parentCenter = parentDepth === null ? null : getColumnCenter(parentDepth);
  const elbowEnd = hasChildren ? center - DOT_SIZE / 2 : (depth + 1) * INDENT - 2 - LINE / 2;

  return (
    <View
      aria-hidden
      importantForAccessibility="no-hide-descendants"
      style={[styles.lines, { width: (depth + 1) * INDENT }]}
    >
      {through.map((line) => (
        <VerticalLine center={getColumnCenter(line.depth)} color={lineColor(line.colorIndex)} key={line.depth} />
      ))}
      {parentCenter !== null && (
        <>
          {nextSiblingColorIndex !== null && (
            <>
              <VerticalLine center={parentCenter} color={lineColor(nextSiblingColorIndex)} />
              <Elbow
                color={colors.background}
                height={ELBOW_HEIGHT + CLEARANCE}
                left={parentCenter - LINE / 2 - CLEARANCE}
                radius={ELBOW_RADIUS + CLEARANCE}
                right={elbowEnd}
                thickness={LINE + 2 * CLEARANCE}
              />
            </>
          )}
          <Elbow
            color={own}
            height={ELBOW_HEIGHT}
            left={parentCenter - LINE / 2}
            radius={ELBOW_RADIUS}
            right={elbowEnd}
            thickness={LINE}
          />
        </>
      )}
      {!hasChildren && <Cap center={parentCenter === null ? center : elbowEnd} color={own} />}
      {hasChildren && !collapsed && <VerticalLine center={center} color={own} top={ROW_AXIS} />}
      {hasChildren && <BranchDot center={center} collapsed={collapsed} color={own} />}
    </View>
  );
});

function VerticalLine({ center, color, top = 0 }: { center: number; color: string; top?: number }) {
  return <View style={[styles.vertical, { backgroundColor: color, left: center - LINE / 2, top }]} />;
}

type ElbowProps = { color: string; left: number; right: number; height: number; radius: number; thickness: number };

/** Down from the row's top, and round the corner to the right. */
function Elbow({ color, left, right, height, radius, thickness }: ElbowProps) {
  const shape: ViewStyle = {
    borderBottomLeftRadius: radius,
    borderBottomWidth: thickness,
    borderColor: color,
    borderLeftWidth: thickness,
    height,
    left,
    width: right - left,
  };
  return <View style={[styles.elbow, shape]} />;
}

function Cap({ center, color }: { center: number; color: string }) {
  return <View style={[styles.cap, { backgroundColor: color, left: center - LINE / 2 }]} />;
}

const styles = StyleSheet.create({
  cap: { borderRadius: LINE / 2, height: LINE, position: 'absolute', top: ROW_AXIS - LINE / 2, width: LINE },
  elbow: { position: 'absolute', top: 0 },
  lines: { bottom: 0, left: 0, pointerEvents: 'none', position: 'absolute', top: 0 },
  vertical: { bottom: 0, position: 'absolute', width: LINE },
});
