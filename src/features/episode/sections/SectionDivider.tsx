import { View } from 'react-native';
import { episodeSectionSharedStyles as shared } from '@/ui/reading/episodeSectionStyles';
import { useAppTheme } from '@/ui/ThemeProvider';

export function SectionDivider() {
  const { colors } = useAppTheme();
  return <View style={[shared.sectionDivider, { backgroundColor: colors.border }]} />;
}
