import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { EntryHead, SectionHeading, SettingsCard } from '@/ui/settings/settingsSkeletonParts';
import { Block, Column, fill, fromTop, PlaceholderGroup, Row } from '@/ui/skeleton/placeholderParts';
import { radii } from '@/ui/theme';
import { useAppTheme } from '@/ui/ThemeProvider';

export function ConnectionsSkeleton() {
  return (
    <PlaceholderGroup accessible style={{ gap: 24 }} testID="connections-skeleton">
      <Column gap={10}>
        <SectionHeading hasDescription={false} />
        <ServiceCard>
          <EntryHead detail={['54%', 12]} status={[82, 22]} title={['34%', 15]} />
          <ServiceBody />
        </ServiceCard>
        <ServiceCard>
          <EntryHead detail={['76%', 12]} status={[82, 22]} title={['38%', 15]} />
          <ServiceBody />
        </ServiceCard>
        <ServiceCard>
          <EntryHead detail={['68%', 12]} status={[60, 22]} title={['48%', 15]} />
        </ServiceCard>
      </Column>
      <Column gap={10}>
        <SectionHeading />
        <ConnectedAppsCard />
      </Column>
    </PlaceholderGroup>
  );
}

export function ConnectedAppsSkeleton() {
  return (
    <PlaceholderGroup accessible testID="connected-apps-skeleton">
      <ConnectedAppsCard />
    </PlaceholderGroup>
  );
}

function ServiceCard({ children }: { children: ReactNode }) {
  const { colors } = useAppTheme();
  return (
    <Column gap={16} style={[styles.service, { backgroundColor: colors.card, borderColor: colors.border }]}>
      {children}
    </Column>
  );
}

function ServiceBody() {
  const { colors } = useAppTheme();
  return (
    <View style={[styles.serviceBody, { borderColor: colors.border }]}>
      <Row gap={8}>
        <Block height={34} radius={16} width={96} />
        <Block height={34} radius={16} width={108} />
      </Row>
      <Row gap={16} style={[styles.toggle, { backgroundColor: colors.cardSecondary }]}>
        <Column gap={8} style={fill}>
          <Block height={13} width="56%" />
          <Block height={11} width="82%" />
        </Column>
        <Block height={26} radius={radii.pill} width={44} />
      </Row>
    </View>
  );
}

function ConnectedAppsCard() {
  return (
    <SettingsCard>
      {(['44%', '36%'] as const).map((titleWidth) => (
        <Column gap={12} key={titleWidth} style={[fromTop, styles.app]}>
          <EntryHead detail={['68%', 11]} title={[titleWidth, 14]} />
          <Block height={32} radius={16} width={106} />
        </Column>
      ))}
    </SettingsCard>
  );
}

const styles = StyleSheet.create({
  service: { borderRadius: radii.lg, borderWidth: StyleSheet.hairlineWidth, padding: 16 },
  serviceBody: { borderTopWidth: StyleSheet.hairlineWidth, gap: 14, paddingTop: 16 },
  toggle: { borderRadius: 16, paddingHorizontal: 16, paddingVertical: 14 },
  app: { padding: 16 },
});
