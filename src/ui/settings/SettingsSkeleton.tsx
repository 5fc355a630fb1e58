import { PlaceholderGroup } from '../skeleton/placeholderParts';
import { SettingsSection } from './settingsSkeletonParts';

export function SettingsSkeleton({ sections = 2 }: { sections?: number }) {
  return (
    <PlaceholderGroup accessible style={{ gap: 24 }}>
      {Array.from({ length: sections }, (_, index) => (
        <SettingsSection key={index} rows={index === 0 ? 2 : 1} />
      ))}
    </PlaceholderGroup>
  );
}
