import { fireEvent, screen } from '@testing-library/react-native';
import { renderInApp } from '../../../../test/renderInApp';
import { TextWithMoreHint } from './TextWithMoreHint';

const report = (testID: string, lines: [text: string, width: number][]) =>
  fireEvent(screen.getByTestId(testID, { includeHiddenElements: true }), 'textLayout', {
    nativeEvent: { lines: lines.map(([text, width]) => ({ text, width })) },
  });

const LONG = 'One two three four five six';

test('the hint shows once the text is known to be longer, and not for the next text until that is measured', async () => {
  const element = (text: string) => <TextWithMoreHint moreLabel="More" numberOfLines={2} testID="about" text={text} />;
  const { rerender } = await renderInApp(element(LONG));
  expect(screen.getByText(LONG)).toBeOnTheScreen();

  fireEvent(screen.getByTestId('about'), 'layout', { nativeEvent: { layout: { width: 100 } } });
  report('about-suffix-measure', [['… More', 19.2]]);
  report('about-measure', [
    ['One two ', 80],
    ['three four ', 100],
    ['five six', 70],
  ]);
  expect(screen.getByText('One two three… More')).toBeOnTheScreen();

  rerender(element('Short'));
  expect(screen.getByText('Short')).toBeOnTheScreen();
  expect(screen.queryByText(/More/)).toBeNull();
});
