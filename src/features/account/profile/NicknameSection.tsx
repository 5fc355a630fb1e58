import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useTranslation } from '@/locales/useTranslation';
import { AppTextInput } from '@/ui/AppTextInput';
import { AppButton } from '@/ui/Button';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { useAct } from '@/ui/tasks/useAct';
import { spacing } from '@/ui/theme';
import { saveProfile } from '../useProfile';

/** The service refuses a longer one. */
const LONGEST_NICKNAME = 30;

export function NicknameSection({ nickname }: { nickname: string }) {
  const { t } = useTranslation();
  const { act, running } = useAct();
  /** Null until the listener types. */
  const [edited, setEdited] = useState<string | null>(null);
  const shown = edited ?? nickname;
  const canSave = shown !== nickname && shown.length <= LONGEST_NICKNAME;

  const save = async () => {
    await saveProfile({ username: shown });
    // Keeps what was typed during the save.
    setEdited((current) => (current === shown ? null : current));
  };
  const submit = () => canSave && act('save', save);
  return (
    <SettingsSection description={t('account.profileDescription')} title={t('account.profile')}>
      <SettingsItem title={t('account.nickname')}>
        <View style={styles.row}>
          <AppTextInput
            accessibilityLabel={t('account.nickname')}
            maxLength={LONGEST_NICKNAME}
            onChangeText={setEdited}
            onSubmitEditing={submit}
            returnKeyType="done"
            style={styles.field}
            value={shown}
          />
          <AppButton
            disabled={!canSave}
            label={t('common.save')}
            loading={running.length > 0}
            onPress={submit}
            size="small"
          />
        </View>
      </SettingsItem>
    </SettingsSection>
  );
}

const styles = StyleSheet.create({
  row: { alignItems: 'center', flexDirection: 'row', flexWrap: 'wrap', gap: spacing.sm },
  field: { flexBasis: 160, flexGrow: 1, minWidth: 0 },
});
