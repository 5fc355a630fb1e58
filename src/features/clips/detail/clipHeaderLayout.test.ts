import { getClipHeaderLayout } from './clipHeaderLayout';

test.each([
  [undefined, undefined, { actionOffset: 195, headerOffset: 247, collapseDistance: 247, snapOffsets: [0, 247] }],
  [202, 40, { actionOffset: 222, headerOffset: 274, collapseDistance: 274, snapOffsets: [0, 274] }],
  [175, 60, { actionOffset: 195, headerOffset: 259, collapseDistance: 259, snapOffsets: [0, 259] }],
])('a stage of %p above actions of %p', (stageHeight, actionRowHeight, layout) => {
  expect(getClipHeaderLayout(stageHeight, actionRowHeight)).toEqual(layout);
});
