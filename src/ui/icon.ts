import type { ComponentType } from 'react';

/** Any icon of `lucide-react-native/icons/…`, or a drawing of our own that takes the same three. */
export type AppIcon = ComponentType<{ color?: string; size?: number; fill?: string; strokeWidth?: number }>;
