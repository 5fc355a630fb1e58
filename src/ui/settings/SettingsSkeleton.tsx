import { SwitchRowSkeleton } from '../controls/SwitchRow';
import { PlaceholderGroup } from '../skeleton/placeholderParts';
import { spacing } from '../theme';
import { SettingsItem } from './SettingsItem';
import { SettingsSectionSkeleton } from './SettingsSection';

export const SettingsSkeleton = ({ sections = 2 }: { sections?: number }) => (
  <PlaceholderGroup accessible style={{ gap: spacing.lg }}>
    {Array.from({ length: sections }, (_, index) => (
      <SettingsSectionSkeleton key={index}>
        <SettingsItem>
          <SwitchRowSkeleton />
        </SettingsItem>
        {index === 0 && (
          <SettingsItem divider>
            <SwitchRowSkeleton />
          </SettingsItem>
        )}
      </SettingsSectionSkeleton>
    ))}
  </PlaceholderGroup>
);
