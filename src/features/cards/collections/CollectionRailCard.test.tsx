/*
 * Renders the card with different serialized lists and checks the spoken episode count and the
 * "+n" beside the covers.
 */
import { screen } from '@testing-library/react-native';
import { renderInApp } from '../../../../test/renderInApp';
import { CollectionRailCard } from './CollectionRailCard';

const covers = (count: number) => JSON.stringify(Array.from({ length: count }, (_, at) => `https://a.test/${at}`));

// At most four covers are shown, so six covers of twelve episodes leave 12 - 4 = 8, and two leave
// 10. An episode text that isn't a list counts as 0, and then no "+n" appears, whatever the covers
// hold.
test.each([
  ['six covers of twelve episodes', covers(6), '[1,2,3,4,5,6,7,8,9,10,11,12]', '+8', '12 episodes'],
  ['two covers of twelve', covers(2), '[1,2,3,4,5,6,7,8,9,10,11,12]', '+10', '12 episodes'],
  ['a cover for each', covers(3), '[1,2,3]', null, '3 episodes'],
  ['no covers', null, '[1,2]', null, '2 episodes'],
  ['broken lists', '["https://a.test/1", 7, " "]', '{}', null, '0 episodes'],
])(
  'a collection with %s tells how many episodes it has, and how many covers are missing',
  async (_, Covers, Episodes, overflow, count) => {
    await renderInApp(
      <CollectionRailCard collection={{ Seq: 5, Name: 'By the Sea', Description: '', Covers, Episodes }} />,
    );
    expect(screen.getByRole('button').props.accessibilityLabel).toBe(`By the Sea, ${count}`);
    expect(screen.queryByText(/^\+/)?.props.children ?? null).toBe(overflow);
  },
);
