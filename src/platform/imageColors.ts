import type { ImageColors, ReadImageColors } from './imageColors.types';

export const readImageColors: ReadImageColors = async (address, headers) => {
  // Imported when first used: in tests the native part is missing, and the import fails.
  const { getColors } = await import('react-native-image-colors');
  const options = { cache: false, fallback: '#000000', pixelSpacing: 5, quality: 'low' as const };
  return (await getColors(address, headers ? { ...options, headers } : options)) as ImageColors;
};
