import { writeFileSync } from 'node:fs';
import test from 'node:test';
import texts from '../src/locales/en/common';
import { launchAndroidApp } from './androidApp';
import { ExpoSQLite } from './phone/sqlite';

test('if the database is damaged, the app says so and starts with a new one', async () => {
  writeFileSync(`${ExpoSQLite.defaultDatabaseDirectory}/sonivex.db`, 'not a database');
  const app = await launchAndroidApp({ path: '/' });
  await app.see(texts.damagedDatabaseDescription);
  await app.tap('Try again');
  await app.see('tab-library');
});
