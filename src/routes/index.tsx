import { Text } from 'react-native';

export default function Index() {
  return <Text testID="home">Sonivex</Text>;
}
