/*
 * Stands in for the connections page while it loads, built from the skeletons of its parts: a
 * section of three service cards, then one of connected apps.
 */
import { SettingsSectionSkeleton } from '@/ui/settings/SettingsSection';
import { PlaceholderGroup, SmallButtonBlock } from '@/ui/skeleton/placeholderParts';
import { spacing } from '@/ui/theme';
import { ClipAutoSendSettingSkeleton } from './ClipAutoSendSetting';
import { ConnectedAppsSkeleton } from './ConnectedAppsSection';
import { ConnectionCardSkeleton } from './ConnectionCard';
import { ButtonRow } from './connectionParts';

export const ConnectionsSkeleton = () => (
  <PlaceholderGroup accessible style={{ gap: spacing.lg }} testID="connections-skeleton">
    <SettingsSectionSkeleton framed={false}>
      <ServiceSkeleton />
      <ServiceSkeleton />
      <ConnectionCardSkeleton />
    </SettingsSectionSkeleton>
    <SettingsSectionSkeleton framed={false} lines={['68%']}>
      <ConnectedAppsSkeleton />
    </SettingsSectionSkeleton>
  </PlaceholderGroup>
);

/**
 * A card with two buttons and the auto-send row. The third card on the page goes without this body
 * and uses the plain card skeleton.
 */
const ServiceSkeleton = () => (
  <ConnectionCardSkeleton>
    <ButtonRow>
      <SmallButtonBlock width={96} />
      <SmallButtonBlock width={108} />
    </ButtonRow>
    <ClipAutoSendSettingSkeleton />
  </ConnectionCardSkeleton>
);
