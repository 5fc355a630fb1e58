import type { YouModalPage } from '@/ui/youModal';
import { createYouModalStack } from './youModalStack';

function openModal(kind: 'settings' | 'connections' = 'settings') {
  const closeSheet = jest.fn();
  const replaceRoute = jest.fn();
  const mayLeavePage = jest.fn(async (_id: string) => true);
  const { controller, store } = createYouModalStack({ kind }, { closeSheet, mayLeavePage, replaceRoute });
  return {
    ...controller,
    closeSheet,
    mayLeavePage,
    getPath: () => store.getState().entries.map(({ id }) => id),
    replaceRoute,
    store,
  };
}
const picker: YouModalPage = { kind: 'option-picker', onChange() {}, options: [], title: 'Theme', value: '' };

test('pages stack, a second tap adds none, and no id comes twice', async () => {
  const modal = openModal();
  modal.push({ kind: 'settings-general' });
  modal.push({ kind: 'settings-general' });
  modal.push(picker);
  modal.push(picker);
  expect(modal.getPath()).toEqual(['settings', 'settings-general-1', 'option-picker-2', 'option-picker-3']);
  await modal.pop(2);
  // Pages that were left may still slide out.
  expect(modal.store.getState().archived.map(({ id }) => id)).toEqual(['option-picker-2', 'option-picker-3']);
  modal.push({ kind: 'about' });
  expect(modal.getPath()).toEqual(['settings', 'settings-general-1', 'about-4']);
});

test('two quick steps back leave two pages, but never close the sheet from the second page', async () => {
  const modal = openModal();
  modal.push({ kind: 'settings-general' });
  modal.push({ kind: 'about' });
  await Promise.all([modal.pop(), modal.pop()]);
  expect(modal.getPath()).toEqual(['settings']);
  modal.push({ kind: 'about' });
  await Promise.all([modal.pop(), modal.pop()]);
  expect([modal.getPath(), modal.closeSheet.mock.calls]).toEqual([['settings'], []]);
  await modal.pop();
  expect(modal.closeSheet).toHaveBeenCalledTimes(1);
});

test('a quick second step back asks the page that shows by then', async () => {
  const modal = openModal();
  modal.push({ kind: 'home-customize' });
  modal.push({ kind: 'about' });
  modal.mayLeavePage.mockImplementation(async (id) => id !== 'home-customize-1');
  await Promise.all([modal.pop(), modal.pop()]);
  expect(modal.getPath()).toEqual(['settings', 'home-customize-1']);
});

test('a page that closes itself leaves the page below it open', async () => {
  const modal = openModal();
  modal.push({ kind: 'home-customize' });
  await modal.pop();
  await modal.leave('home-customize-1');
  expect([modal.getPath(), modal.closeSheet.mock.calls]).toEqual([['settings'], []]);
  modal.push({ kind: 'about' });
  await modal.leave('about-2');
  expect(modal.getPath()).toEqual(['settings']);
});

test('the page in front decides whether it may be left', async () => {
  const modal = openModal();
  modal.push({ kind: 'about' });
  modal.mayLeavePage.mockResolvedValue(false);
  await modal.pop();
  await modal.dismissAndReplace('/exports');
  expect([await modal.close(), modal.getPath(), modal.closeSheet.mock.calls]).toEqual([
    false,
    ['settings', 'about-1'],
    [],
  ]);
  modal.mayLeavePage.mockResolvedValue(true);
  await modal.dismissAndReplace('/exports');
  expect(modal.replaceRoute).not.toHaveBeenCalled();
  modal.closeSheet.mock.lastCall[0]();
  expect(modal.replaceRoute).toHaveBeenCalledWith('/exports');
});
