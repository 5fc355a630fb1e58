import { runtimeConfig } from '@/core/runtimeConfig';

/** Android Auto hides an app that did not come from Google Play until its driver allows it. */
export const needsAndroidAutoGuide = (): boolean => runtimeConfig.androidDistribution === 'website';
