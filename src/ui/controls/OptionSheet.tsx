import { StyleSheet } from 'react-native';
import { BottomSheetScrollView } from '../sheet/BottomSheetBody';
import { BottomSheetModal } from '../sheet/BottomSheetModal';
import { BottomSheetScaffold } from '../sheet/BottomSheetScaffold';
import { spacing } from '../theme';
import { OptionChoiceGroup, type SelectOption } from './OptionChoiceGroup';

type OptionSheetProps = {
  visible: boolean;
  title: string;
  options: readonly SelectOption[];
  value: string;
  onChange: (value: string) => void;
  onClose: () => void;
  onClosed?: () => void;
};

/** A list of options in a sheet. Choosing one closes the sheet. */
export function OptionSheet({ visible, title, options, value, onChange, onClose, onClosed }: OptionSheetProps) {
  return (
    <BottomSheetModal onClose={onClose} onClosed={onClosed} testID="option-sheet" visible={visible}>
      <BottomSheetScaffold onClose={onClose} title={title}>
        <BottomSheetScrollView bounces={false} contentContainerStyle={styles.body}>
          <OptionChoiceGroup
            accessibilityLabel={title}
            onChange={(chosen) => {
              // The owner knows the choice before the sheet begins to close.
              onChange(chosen);
              onClose();
            }}
            options={options}
            value={value}
          />
        </BottomSheetScrollView>
      </BottomSheetScaffold>
    </BottomSheetModal>
  );
}

const styles = StyleSheet.create({ body: { paddingBottom: spacing.md, paddingHorizontal: spacing.md } });
