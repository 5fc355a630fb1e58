import { Fragment, memo, type ReactNode } from 'react';
import { View, type DimensionValue, type StyleProp, type ViewProps, type ViewStyle } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { buttonSizes } from '../buttonLook';
import { useWindowClass } from '../layout/environment';
import { getPrimaryActionLayout } from '../layout/narrowForms';
import { Skeleton, SkeletonGroup } from './Skeleton';

/** The root of every placeholder. It has one animation and one accessible name. */
export function PlaceholderGroup(props: ViewProps) {
  const { t } = useTranslation();
  return <SkeletonGroup accessibilityLabel={t('common.loading')} accessibilityRole="progressbar" {...props} />;
}

type PlaceholderListProps = { count: number; gap?: number; renderRow: (index: number) => ReactNode };

/** Lists create this element again in each render. Keep `renderRow` outside the component, so that it is drawn once. */
export const PlaceholderList = memo(function PlaceholderList({ count, gap, renderRow }: PlaceholderListProps) {
  return (
    <PlaceholderGroup accessible style={{ gap }}>
      {Array.from({ length: count }, (_, index) => (
        <Fragment key={index}>{renderRow(index)}</Fragment>
      ))}
    </PlaceholderGroup>
  );
});

type BlockProps = {
  width?: DimensionValue;
  height: number;
  radius?: number;
  style?: StyleProp<ViewStyle>;
};

export function Block({ width = '100%', height, radius, style }: BlockProps) {
  return <Skeleton style={[{ height, width }, radius !== undefined && { borderRadius: radius }, style]} />;
}

const { radius: BUTTON_RADIUS, side: BUTTON_SIDE } = buttonSizes.default;

/** An `AppButton`. Without a width it is square, as with an icon only. */
export function ButtonBlock({ width = BUTTON_SIDE, style }: Pick<BlockProps, 'style' | 'width'>) {
  return <Block height={BUTTON_SIDE} radius={BUTTON_RADIUS} style={style} width={width} />;
}

const small = buttonSizes.small;

/** A small `AppButton`. */
export const SmallButtonBlock = ({ width }: { width: number }) => (
  <View style={{ paddingVertical: small.surfaceInset }}>
    <Block height={small.side - 2 * small.surfaceInset} radius={small.radius} width={width} />
  </View>
);

type PrimaryBlockProps = { growth?: number; /** The buttons stand below each other. */ isStacked?: boolean };

/** A main action's button: as wide as the real one in this window. */
export function PrimaryBlock({ growth = 1, isStacked = false }: PrimaryBlockProps) {
  const windowClass = useWindowClass();
  return isStacked ? (
    <ButtonBlock width="100%" />
  ) : (
    <ButtonBlock style={getPrimaryActionLayout(windowClass, growth)} width="auto" />
  );
}
