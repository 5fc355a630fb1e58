import { mergeDataSet, resolveHoverConfig } from './hover';
import { buildWebRailMask } from './railMask';
import { createColors } from './theme';

test('a hover look is what the effect, the border and the own style add up to', () => {
  const colors = createColors(false);
  expect(resolveHoverConfig(colors, 'none')).toBeNull();
  expect(resolveHoverConfig(colors, 'opacity')).toEqual({ opacity: 0.78 });
  expect(resolveHoverConfig(colors, 'card', true, 'red', [{ backgroundColor: 'blue' }])).toEqual({
    backgroundColor: 'blue',
    borderColor: colors.hoverBorder,
    foregroundColor: 'red',
  });
  expect(mergeDataSet()).toEqual({});
  expect(mergeDataSet({ row: 1, part: 'a' }, { part: 'b' })).toEqual({ dataSet: { row: 1, part: 'b' } });
});

test('a rail’s mask is clear only at the edges that scroll', () => {
  expect(buildWebRailMask(true, true, 24, 32)).toBe(
    'linear-gradient(to right, transparent 0px, #000 24px, #000 calc(100% - 32px), transparent 100%)',
  );
  expect(buildWebRailMask(false, false, 24, 32)).toBe('linear-gradient(to right, #000 0px, #000 100%)');
});
