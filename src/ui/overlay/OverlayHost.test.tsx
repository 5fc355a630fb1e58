/*
 * Sends texts through portals to one host and checks what the host shows as they change, arrive
 * and leave.
 */
import { render, screen } from '@testing-library/react-native';
import { Text } from 'react-native';
import { OverlayHost, OverlayPortal } from './OverlayHost';

function Page({ tools }: { tools: string[] }) {
  return (
    <>
      <OverlayHost name="bar" />
      {tools.map((tool, index) => (
        <OverlayPortal host="bar" key={index} name={tool.split(' ')[0]!}>
          <Text>{tool}</Text>
        </OverlayPortal>
      ))}
    </>
  );
}

const getShown = () => screen.queryAllByText(/./).map(({ props }) => props.children);

test('a host shows what is sent to it, in the order in which it came', () => {
  const { rerender, unmount } = render(<Page tools={['search', 'copy']} />);
  expect(getShown()).toEqual(['search', 'copy']);

  // A tool's name is its first word, so "search on" takes the place of "search".
  rerender(<Page tools={['search on', 'copy', 'share']} />);
  expect(getShown()).toEqual(['search on', 'copy', 'share']);

  // The keys are indexes: the first two portals change their names, and the last one unmounts.
  rerender(<Page tools={['copy', 'share']} />);
  expect(getShown()).toEqual(['copy', 'share']);

  // The store outlives the tree, so leftovers would show up in a fresh page.
  unmount();
  render(<Page tools={[]} />);
  expect(getShown()).toEqual([]);
});
