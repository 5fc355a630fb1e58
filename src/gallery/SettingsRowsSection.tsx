/*
 * Shows the cards, switches and groups that settings pages are made of, then the push settings
 * under different permissions. The rows hold constants, except for one switch whose value lives in
 * the section. PushSettings gets no props here and finds its state in PushContext, so each copy
 * sits in a provider of its own. The value of that provider is a common base with the fields of
 * one state laid over it.
 */
import BellIcon from 'lucide-react-native/icons/bell';
import HeartIcon from 'lucide-react-native/icons/heart';
import InfoIcon from 'lucide-react-native/icons/info';
import SparklesIcon from 'lucide-react-native/icons/sparkles';
import { useState } from 'react';
import { PushSettings } from '@/features/account/settings/PushSettings';
import { PushContext, type PushContextValue } from '@/features/push/usePushNotifications';
import { AppButton } from '@/ui/Button';
import { SectionCard } from '@/ui/settings/SectionCard';
import { SettingsItem } from '@/ui/settings/SettingsItem';
import { SettingsSection as Group } from '@/ui/settings/SettingsSection';
import { SwitchItem } from '@/ui/settings/SwitchItem';
import { Specimen } from './Specimen';

/**
 * Used in a card and in a switch row, so the handling of a long description can be compared
 * between the two.
 */
const LONG_TEXT = 'Everything that can be said about this setting, in more words than two lines of a phone can hold.';

/** The components of the You modal's pages. */
export function SettingsRowsSection() {
  const [isOn, setOn] = useState(true);
  // Does nothing, but its presence counts: the cards that get it have something to press, while
  // the Version card gets no handler and only informs.
  const open = () => {};
  // The constants push and PUSH_STATES are declared further down, which works because they are
  // read during a render, after the whole module has run. Read at module level up here, they would
  // throw. In the spread, state must come after push, or the base would overwrite the state.
  return (
    <>
      <Specimen column title="Rows that lead somewhere">
        <Group description="Rows in one card" title="Account">
          <SectionCard description="Mira" icon={HeartIcon} iconTone="violet" onPress={open} title="Profile" />
          <SectionCard description={LONG_TEXT} icon={BellIcon} iconTone="amber" onPress={open} title="Notifications" />
          <SectionCard external icon={InfoIcon} iconTone="sky" onPress={open} title="Help" />
          <SectionCard icon={SparklesIcon} iconTone="emerald" loading onPress={open} title="Check for updates" />
          <SectionCard description="1.0.0" divider={false} icon={InfoIcon} title="Version" />
        </Group>
      </Specimen>
      <Specimen column title="Settings">
        <Group action={<AppButton label="Add" onPress={open} size="small" />} title="Playback">
          <SwitchItem
            description={LONG_TEXT}
            deviceOnly
            divider={false}
            onValueChange={setOn}
            title="Keep the screen on"
            value={isOn}
          />
          <SettingsItem divider title="Skip silence" />
        </Group>
        <Group destructive title="Danger">
          <SettingsItem description="All clips and lists are lost." title="Delete account">
            <AppButton label="Delete" onPress={open} size="small" variant="destructive" />
          </SettingsItem>
        </Group>
      </Specimen>
      {PUSH_STATES.map((state) => (
        <Specimen column key={state.title} title={`Push notifications: ${state.title}`}>
          <PushContext value={{ ...push, ...state }}>
            <PushSettings />
          </PushContext>
        </Specimen>
      ))}
    </>
  );
}

/**
 * The base is a device that is allowed and registered. A state names only what differs: 'refused'
 * replaces the permission, while 'not registered' sets the error and keeps 'granted', so it shows
 * a permission that was given and a registration that failed.
 */
const push: PushContextValue = {
  // This and the other two functions resolve without doing anything. A press in a specimen
  // therefore leaves its state as it is, and no system dialog appears.
  offerPermission: async () => {},
  permission: 'granted',
  refresh: async () => {},
  registrationError: false,
  requestPermission: async () => {},
};
/** A browser has no push messages: only here its pages show these. */
const PUSH_STATES = [
  { title: 'allowed', permission: 'granted' },
  { title: 'refused', permission: 'denied' },
  { title: 'not asked yet', permission: 'undetermined' },
  { title: 'not registered', registrationError: true },
] as const;
