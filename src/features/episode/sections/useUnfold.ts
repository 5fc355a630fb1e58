import { FadeInDown } from 'react-native-reanimated';
import { useAppMotion } from '@/ui/MotionProvider';
import { motion } from '@/ui/theme';

const unfold = FadeInDown.duration(motion.fast);

/** How a part comes into sight that a tap has opened. */
export const useUnfold = () => (useAppMotion().reduceMotion ? undefined : unfold);
