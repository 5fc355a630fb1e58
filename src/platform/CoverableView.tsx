import { View } from 'react-native';
import type { CoverableViewProps } from './CoverableView.types';

/** What a player or another layer may cover: screen readers and keyboards then pass it over. */
export const CoverableView = ({ isCovered, ...props }: CoverableViewProps) => (
  <View importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'} {...props} />
);
