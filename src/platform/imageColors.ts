import type { ImageColors, ReadImageColors } from './imageColors.types';

export const readImageColors: ReadImageColors = async (address, headers) => {
  // Loaded with the first picture: the package fails on import where its native part is missing, as in tests.
  const { getColors } = await import('react-native-image-colors');
  const options = { cache: false, fallback: '#000000', pixelSpacing: 5, quality: 'low' as const };
  return (await getColors(address, headers ? { ...options, headers } : options)) as ImageColors;
};
