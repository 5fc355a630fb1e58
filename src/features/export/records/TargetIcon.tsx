import type { ExportTask } from '@/core/client/records/exports';
import { NotionIcon, ObsidianIcon, ReadwiseIcon } from '@/features/cards/brands/ExportBrandIcons';
import type { BrandIconProps } from '@/ui/brand/brandIcon';

/** The mark of the service that something is sent to. */
export function TargetIcon({ target, ...icon }: BrandIconProps & { target: ExportTask['target'] }) {
  switch (target) {
    case 'notion':
      return <NotionIcon {...icon} />;
    case 'obsidian':
      return <ObsidianIcon {...icon} />;
    default:
      return <ReadwiseIcon {...icon} />;
  }
}
