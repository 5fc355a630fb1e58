import { StyleSheet, View } from 'react-native';
import { OptionChoiceGroup, type SelectOption } from '@/ui/controls/OptionChoiceGroup';
import { spacing } from '@/ui/theme';
import { useYouModal } from '@/ui/youModal';

type YouModalOptionPickerProps = {
  title: string;
  options: readonly SelectOption[];
  /** As the page was opened. */
  value: string;
  onChange: (value: string) => void;
};

/** The options of a select, as a page of the modal. */
export function YouModalOptionPicker({ title, options, value, onChange }: YouModalOptionPickerProps) {
  const youModal = useYouModal();
  const choose = (option: string) => {
    onChange(option);
    void youModal?.pop();
  };
  return (
    <View style={styles.page} testID="you-modal-option-picker">
      <OptionChoiceGroup accessibilityLabel={title} onChange={choose} options={options} value={value} />
    </View>
  );
}

const styles = StyleSheet.create({ page: { paddingBottom: spacing.md, paddingHorizontal: spacing.md } });
