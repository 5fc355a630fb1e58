import { estimateListStageHeight, getListHeaderLayout } from './listHeaderLayout';

test.each([
  [false, false, 68, 86],
  [true, false, 114, 132],
  [false, true, 130, 148],
  [true, true, 176, 194],
])(
  'description %s, buttons %s: a stage of %i folds over %i points',
  (hasDescription, hasActionRow, stage, collapse) => {
    expect(estimateListStageHeight({ hasActionRow, hasDescription })).toBe(stage);
    expect(getListHeaderLayout(stage)).toEqual({
      collapseDistance: collapse,
      headerOffset: collapse,
      snapOffsets: [0, collapse],
    });
  },
);
