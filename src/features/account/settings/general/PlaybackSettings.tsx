import { useSettings } from '@/core/settings/SettingsProvider';
import { useTranslation } from '@/locales/useTranslation';
import { useClipCapture, type ClipCaptureValue } from '@/media-services/clips/clipCaptureContext';
import { clipShortcuts, type ClipCaptureSettings } from '@/media-services/clips/clipCaptureSettings';
import { OptionSelect } from '@/ui/controls/OptionSelect';
import { useConfirmDialog } from '@/ui/dialogs/ConfirmDialogProvider';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection } from '@/ui/settings/SettingsSection';
import { SwitchItem } from '@/ui/settings/SwitchItem';
import { useAct } from '@/ui/tasks/useAct';

/** How the player behaves, and how clips are made outside the app. */
export function PlaybackSettings({ showsAccountSettings }: { showsAccountSettings: boolean }) {
  const { t } = useTranslation();
  const capture = useClipCapture();
  return (
    <SettingsSection title={t('settings.playbackAndClips')}>
      {showsAccountSettings && <KeepAwakeSetting />}
      {capture?.available && <ClipCaptureSettingItems capture={capture} isFirst={!showsAccountSettings} />}
    </SettingsSection>
  );
}

function KeepAwakeSetting() {
  const { t } = useTranslation();
  const { act } = useAct();
  const { keepAwake, setKeepAwake, synced } = useSettings();
  return (
    <SwitchItem
      description={t('settings.keepAwakeDescription')}
      disabled={!synced}
      divider={false}
      onValueChange={(isOn) => act(null, () => setKeepAwake(isOn), { reason: t('common.serviceUnreachable') })}
      title={t('settings.keepAwake')}
      value={keepAwake}
    />
  );
}

const car = 'Android Auto';

function ClipCaptureSettingItems({ capture, isFirst }: { capture: ClipCaptureValue; isFirst: boolean }) {
  const { t } = useTranslation();
  const { act } = useAct();
  const confirm = useConfirmDialog();
  const { carPreviousClip, liveActivity, liveActivityAvailable, setSettings, shortcut, sounds } = capture;
  const change = (changed: Partial<ClipCaptureSettings>) =>
    act(null, () => setSettings({ carPreviousClip, liveActivity, shortcut, sounds, ...changed }));

  // Tells the listener that the button on the steering wheel will no longer start the episode again.
  const changeCarButton = async (isOn: boolean) => {
    const isWanted =
      !isOn ||
      (await confirm({
        title: t('clips.capture.carPreviousConfirmTitle'),
        description: t('clips.capture.carPreviousConfirmDescription', { car }),
        confirmLabel: t('clips.capture.carPreviousConfirmAction'),
      }));
    if (isWanted) change({ carPreviousClip: isOn });
  };

  return (
    <>
      <SettingsItem
        description={t('clips.capture.shortcutDescription')}
        deviceOnly
        divider={!isFirst}
        title={t('clips.capture.shortcutTitle')}
      >
        <OptionSelect
          accessibilityLabel={t('clips.capture.shortcutTitle')}
          onChange={(chosen) => change({ shortcut: chosen })}
          options={clipShortcuts.map((value) => ({ value, label: t(`clips.capture.shortcuts.${value}`) }))}
          presentation="sheet"
          title={t('clips.capture.shortcutTitle')}
          value={shortcut}
        />
      </SettingsItem>
      <SwitchItem
        description={t('clips.capture.carPreviousDescription', { car })}
        deviceOnly
        onValueChange={(isOn) => void changeCarButton(isOn)}
        title={t('clips.capture.carPreviousTitle')}
        value={carPreviousClip}
      />
      {liveActivityAvailable && (
        <SwitchItem
          description={t('clips.capture.liveActivityDescription')}
          deviceOnly
          onValueChange={(isOn) => change({ liveActivity: isOn })}
          title={t('clips.capture.liveActivityTitle')}
          value={liveActivity}
        />
      )}
      <SwitchItem
        description={t('clips.capture.soundsDescription')}
        deviceOnly
        onValueChange={(isOn) => change({ sounds: isOn })}
        title={t('clips.capture.soundsTitle')}
        value={sounds}
      />
    </>
  );
}
