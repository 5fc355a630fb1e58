import { EntryHead, SettingsCard } from '@/ui/settings/settingsSkeletonParts';
import { Block, Column, endsApart, PlaceholderGroup, Row } from '@/ui/skeleton/placeholderParts';

export function AccessTokenListSkeleton({ count = 2 }: { count?: number }) {
  return (
    <PlaceholderGroup accessible testID="access-token-list-skeleton">
      <SettingsCard>
        {Array.from({ length: count }, (_, index) => (
          <Column gap={16} key={index} style={{ padding: 16 }}>
            <EntryHead detail={['58%', 11]} status={[64, 22]} title={[index === 0 ? '46%' : '34%', 14]} />
            <Row gap={12} style={endsApart}>
              <Block height={26} width="54%" />
              <Block height={34} radius={16} width={88} />
            </Row>
          </Column>
        ))}
      </SettingsCard>
    </PlaceholderGroup>
  );
}
