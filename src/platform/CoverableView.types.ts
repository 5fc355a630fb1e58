/*
 * Gives the phone and browser variants of a coverable view their shared props.
 */
import type { ViewProps } from 'react-native';

export type CoverableViewProps = ViewProps & { isCovered: boolean };
