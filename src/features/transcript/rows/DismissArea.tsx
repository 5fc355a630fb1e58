import { View, type StyleProp, type ViewStyle } from 'react-native';

type DismissAreaProps = { onPress: () => void; style: StyleProp<ViewStyle>; testID: string };

/**
 * Empty room of the page. A tap there puts the menus away; screen readers and keys pass over it. Each row has several,
 * so they are plain views: a pressable costs more than the text beside it.
 */
export function DismissArea({ onPress, style, testID }: DismissAreaProps) {
  return (
    <View
      accessible={false}
      aria-hidden
      onResponderRelease={onPress}
      onStartShouldSetResponder={isTap}
      style={style}
      testID={testID}
    />
  );
}

const isTap = () => true;
