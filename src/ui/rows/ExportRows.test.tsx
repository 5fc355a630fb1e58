import { fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../test/renderInApp';
import { ExportOptionRow, ExportSwitchRow } from './ExportRows';

test('a control is named after its row, unless its caller says more', async () => {
  await renderInApp(
    <>
      <ExportSwitchRow label="Transcript" onValueChange={jest.fn()} value />
      <ExportSwitchRow accessibilityLabel="Add speakers" label="Speakers" onValueChange={jest.fn()} value={false} />
      <ExportOptionRow label="Format" onChange={jest.fn()} options={[{ label: 'Page', value: 'page' }]} value="page" />
    </>,
  );
  expect(screen.getByRole('switch', { name: 'Transcript' })).toBeChecked();
  expect(screen.getByRole('switch', { name: 'Add speakers' })).not.toBeChecked();
  expect(screen.getByLabelText('Format')).toBeTruthy();
});

test('a tap on the text beside a switch changes it, unless it is disabled', async () => {
  const [change, refuse] = [jest.fn(), jest.fn()];
  await renderInApp(
    <>
      <ExportSwitchRow label="Transcript" onValueChange={change} subtitle="With speakers" value />
      <ExportSwitchRow disabled label="Highlights" onValueChange={refuse} value />
    </>,
  );
  fireEvent.press(screen.getByText('With speakers'));
  fireEvent.press(screen.getByText('Highlights'));
  expect(change.mock.calls).toEqual([[false]]);
  expect(refuse).not.toHaveBeenCalled();
});
