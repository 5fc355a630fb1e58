import { Children, cloneElement, Fragment, isValidElement, type ReactElement, type ReactNode } from 'react';
import { StyleSheet, View, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import { useSpokenName } from '../useSpokenName';
import { BottomSheetList, BottomSheetScrollView } from './BottomSheetBody';
import { BOTTOM_SHEET_HEADER_GAP, BottomSheetHeader, type BottomSheetHeaderProps } from './BottomSheetHeader';
import { useBottomSheetSideInsets } from './sheetContext';
import { withSideInsets } from './sheetInsets';

type BottomSheetScaffoldProps = Omit<BottomSheetHeaderProps, 'onLayout' | 'testID'> & {
  /** No gap between the header and the body. */
  edgeToEdge?: boolean;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
};

/** The shape of every sheet: a header, and a body below it. */
export function BottomSheetScaffold({ edgeToEdge = false, style, children, ...header }: BottomSheetScaffoldProps) {
  const sideInsets = useBottomSheetSideInsets();
  useSpokenName(typeof header.title === 'string' ? header.title : null);
  const [first, ...others] = flattenFragments(children);
  // The gap is then part of the scrolled content, so that text scrolls up to the header's line.
  const startsWithScrollBody = !edgeToEdge && isScrollBody(first);
  const body = [startsWithScrollBody ? withTopGap(first) : first, ...others];
  return (
    <View style={[styles.column, style]}>
      <View style={!edgeToEdge && !startsWithScrollBody && styles.gap}>
        <BottomSheetHeader {...header} />
      </View>
      {body.map((child) =>
        isPlainView(child) ? cloneElement(child, { style: withSideInsets(child.props.style, sideInsets) }) : child,
      )}
    </View>
  );
}

type ScrollBody = ReactElement<{ contentContainerStyle?: StyleProp<ViewStyle> }>;

function isScrollBody(node: ReactNode): node is ScrollBody {
  return isValidElement(node) && (node.type === BottomSheetScrollView || node.type === BottomSheetList);
}

function isPlainView(node: ReactNode): node is ReactElement<ViewProps> {
  return isValidElement(node) && node.type === View;
}

function withTopGap(body: ScrollBody) {
  return cloneElement(body, { contentContainerStyle: [body.props.contentContainerStyle, styles.topGap] });
}

/** All children in one list, including those inside fragments. Each key is the path to the child. */
function flattenFragments(nodes: ReactNode, path = ''): ReactNode[] {
  return Children.toArray(nodes).flatMap((node): ReactNode[] => {
    if (!isValidElement<{ children?: ReactNode }>(node)) return [node];
    const key = `${path}${node.key}`;
    return node.type === Fragment ? flattenFragments(node.props.children, `${key}/`) : [cloneElement(node, { key })];
  });
}

const styles = StyleSheet.create({
  column: { flexShrink: 1 },
  gap: { marginBottom: BOTTOM_SHEET_HEADER_GAP },
  topGap: { paddingTop: BOTTOM_SHEET_HEADER_GAP },
});
