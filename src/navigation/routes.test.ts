import { existsSync } from 'node:fs';
import { join } from 'node:path';
import { PAGES } from './routes';

const folders = ['(root)', '(root)/(tabs)', '.'].map((group) => join(__dirname, '../routes', group));
const hasRoute = (page: string) =>
  folders.some((folder) => [`${page}.tsx`, `${page}/index.tsx`].some((file) => existsSync(join(folder, file))));

test('every page that screens may open has its route', () => {
  expect(PAGES.filter((page) => !hasRoute(page))).toEqual([]);
});
