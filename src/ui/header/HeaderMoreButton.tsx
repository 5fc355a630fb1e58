import { useTranslation } from '@/locales/useTranslation';
import type { ActionSheetAction } from '../controls/ActionSheet';
import { MoreActions } from '../controls/MoreActions';
import { EllipsisIcon } from '../drawing/DotIcons';
import { HeaderCircleButton } from './HeaderCircleButton';

type HeaderMoreButtonProps = { groups: readonly (readonly ActionSheetAction[])[]; testID?: string };

/** The round button at the end of a page's top bar, for further actions. Not drawn if there are none. */
export function HeaderMoreButton({ groups, testID }: HeaderMoreButtonProps) {
  const { t } = useTranslation();
  return (
    <MoreActions
      groups={groups}
      renderTrigger={(open) => (
        <HeaderCircleButton
          accessibilityLabel={t('common.moreActions')}
          icon={EllipsisIcon}
          onPress={open}
          testID={testID}
        />
      )}
    />
  );
}
