import { screen } from '@testing-library/react-native';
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
