import { StyleSheet } from 'react-native';
import { SettingsSection } from '@/ui/settings/settingsSkeletonParts';
import { Block, Column, fill, PlaceholderGroup, Row } from '@/ui/skeleton/placeholderParts';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export function AccountSkeleton() {
  const { colors } = useAppTheme();
  return (
    <PlaceholderGroup accessible style={{ gap: 24 }}>
      <Row gap={16} style={[styles.identity, { backgroundColor: colors.card, borderColor: colors.border }]}>
        <Block height={40} radius={radii.pill} width={40} />
        <Column gap={8} style={fill}>
          <Row gap={12}>
            <Block height={15} width={88} />
            <Block height={18} radius={radii.pill} width={38} />
          </Row>
          <Block height={12} width="62%" />
        </Column>
      </Row>
      <SettingsSection rows={1} />
      <SettingsSection rows={1} />
    </PlaceholderGroup>
  );
}

const styles = StyleSheet.create({
  identity: { borderRadius: radii.lg, borderWidth: StyleSheet.hairlineWidth, padding: 16 },
});
