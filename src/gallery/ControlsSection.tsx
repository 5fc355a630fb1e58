/*
 * Shows the form controls side by side, fed from a few pieces of state that several of them share.
 * Using one control therefore moves others: the switches also drive the selection marks, and the
 * selects drive the choice group. Controls with a fixed value ignore the shared state but may
 * still write to it.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import GlobeIcon from 'lucide-react-native/icons/globe';
import ListIcon from 'lucide-react-native/icons/list';
import { AppSwitch } from '@/ui/controls/AppSwitch';
import { OptionChoiceGroup } from '@/ui/controls/OptionChoiceGroup';
import { OptionSelect } from '@/ui/controls/OptionSelect';
import { SearchField } from '@/ui/controls/SearchField';
import { SegmentedControl } from '@/ui/controls/SegmentedControl';
import { SelectionMark } from '@/ui/controls/SelectionMark';
import { StatusPill } from '@/ui/controls/StatusPill';
import type { StatusPillTone } from '@/ui/controls/statusPillColors';
import { spacing } from '@/ui/theme';
import { Specimen } from './Specimen';

/**
 * Each tone serves as its own label. 'neutral' is the one that is drawn without a dot.
 */
const tones: StatusPillTone[] = ['success', 'accent', 'warning', 'danger', 'neutral'];
/**
 * The last segment has no badge, so both forms are visible. The disabled control leaves out the
 * first segment and stays on 'clips', which must therefore remain in the list.
 */
const segments = [
  { label: 'Episodes', value: 'episodes', badge: '12' },
  { label: 'Podcasts', value: 'podcasts', badge: '3' },
  { label: 'Clips', value: 'clips' },
];
/**
 * The order matters: the choice group takes the first three, and the initial 'en' is one of them.
 * One select is fixed to 'long', so that value has to exist. The generated entries run from
 * 'Language 1' with value '0' to 'Language 12' with value '11', which makes 16 options in all,
 * enough for a long menu.
 */
const options = [
  { description: 'What the publisher wrote', label: 'Original', value: 'original' },
  { label: 'English', value: 'en' },
  { label: 'Japanese', value: 'ja' },
  { label: 'A language whose name is longer than any line has room for', value: 'long' },
  ...Array.from({ length: 12 }, (_, index) => ({ label: `Language ${index + 1}`, value: `${index}` })),
];

export function ControlsSection() {
  // The second switch shows the opposite and negates what it reports: turning it on calls
  // `setOn(false)`, and the first goes off. They can never agree. The marks follow the same value,
  // so one tap shows them checked and unchecked.
  const [isOn, setOn] = useState(true);
  // Followed by the first segmented control alone, as the second has a fixed value.
  const [segment, setSegment] = useState('episodes');
  // Shared by four selects and the choice group. The selects fixed to 'long' and to an empty value
  // keep their look when something is picked in them, while the others change. An option beyond
  // the first three matches nothing in the choice group.
  const [language, setLanguage] = useState('en');
  // Feeds the search field back to itself; no list is filtered by it.
  const [query, setQuery] = useState('');
  return (
    <>
      <Specimen title="Switches: on, off, disabled">
        <AppSwitch accessibilityLabel="First" onValueChange={setOn} testID="gallery-switch" value={isOn} />
        <AppSwitch accessibilityLabel="Second" onValueChange={(next) => setOn(!next)} value={!isOn} />
        <AppSwitch accessibilityLabel="Third" disabled value />
      </Specimen>
      <Specimen title="Status">
        {tones.map((tone) => (
          <StatusPill key={tone} label={tone} showDot={tone !== 'neutral'} tone={tone} />
        ))}
        <StatusPill
          label="Waits for the episode to be processed, which may take a few minutes"
          showDot
          tone="warning"
        />
      </Specimen>
      <Specimen column title="Segments">
        <SegmentedControl accessibilityLabel="Results" onChange={setSegment} options={segments} value={segment} />
        <SegmentedControl disabled onChange={setSegment} options={segments.slice(1)} value="clips" />
      </Specimen>
      <Specimen column title="Search">
        <SearchField onChangeText={setQuery} placeholder="Search your library" value={query} />
      </Specimen>
      <Specimen column title="Selects: popover, sheet, nothing chosen">
        <OptionSelect icon={GlobeIcon} onChange={setLanguage} options={options} title="Language" value={language} />
        <OptionSelect icon={GlobeIcon} onChange={setLanguage} options={options} title="Language" value="long" />
        <OptionSelect
          icon={GlobeIcon}
          onChange={setLanguage}
          options={options}
          presentation="sheet"
          title="Language"
          value={language}
        />
        <OptionSelect
          icon={ListIcon}
          onChange={setLanguage}
          options={options}
          presentation="sheet"
          surface="card"
          title="Choose a list"
          value=""
        />
      </Specimen>
      <Specimen column title="Choice">
        <OptionChoiceGroup onChange={setLanguage} options={options.slice(0, 3)} value={language} />
      </Specimen>
      <Specimen title="Marks">
        <View style={styles.marks}>
          <SelectionMark checked={isOn} />
          <SelectionMark checked={false} indeterminate={isOn} />
          <SelectionMark checked={!isOn} />
          <SelectionMark checked={isOn} radio />
          <SelectionMark checked={!isOn} radio />
        </View>
      </Specimen>
    </>
  );
}

const styles = StyleSheet.create({ marks: { flexDirection: 'row', gap: spacing.md } });
