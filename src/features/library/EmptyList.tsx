import { useTranslation } from '@/locales/useTranslation';
import type { AppIcon } from '@/ui/icon';
import { QueryFeedback } from '@/ui/QueryFeedback';

type EmptyListProps = {
  /** A search or a filter leaves rows out, so the list itself may hold some. */
  isFiltered: boolean;
  /** What belongs into the list. */
  title: string;
  icon?: AppIcon;
};

export function EmptyList({ isFiltered, title, icon }: EmptyListProps) {
  const { t } = useTranslation();
  return isFiltered ? <QueryFeedback title={t('common.noMatches')} /> : <QueryFeedback icon={icon} title={title} />;
}
