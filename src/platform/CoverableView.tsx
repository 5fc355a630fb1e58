import { View } from 'react-native';
import type { CoverableViewProps } from './CoverableView.types';

/** A view that another layer can cover. While it is covered, screen readers and keyboards skip it. */
export const CoverableView = ({ isCovered, ...props }: CoverableViewProps) => (
  <View importantForAccessibility={isCovered ? 'no-hide-descendants' : 'auto'} {...props} />
);
