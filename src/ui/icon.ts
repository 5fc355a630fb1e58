import type { ComponentType } from 'react';

/** Any icon of `lucide-react-native/icons/…`, or our own drawing with the same three props. */
export type AppIcon = ComponentType<{ color?: string; size?: number; fill?: string; strokeWidth?: number }>;
