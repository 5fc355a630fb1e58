/*
 * Renders a component that queries the database in its first effect, while the file is still being
 * opened, and checks both outcomes. Either the held query is answered after the migration, or the
 * failed opening is thrown during a render and caught by the error boundary around the provider.
 * Each test gets fresh files, since the databases are reset after it.
 */
import { render, screen } from '@testing-library/react-native';
import { mkdirSync, writeFileSync } from 'node:fs';
import { Component, useEffect, useState, type ReactNode } from 'react';
import { Text } from 'react-native';
import { ExpoSQLite, resetDatabases } from '../../../test/expoSqliteNative';
import { DATABASE_NAME } from './appDatabase';
import { AppDatabaseProvider, useDatabase } from './AppDatabaseProvider';

afterEach(resetDatabases);

class Boundary extends Component<{ children: ReactNode }, { error?: Error }> {
  state: { error?: Error } = {};
  static getDerivedStateFromError = (error: Error) => ({ error });
  /**
   * Shows the name of the error as text, so that a test can find it on the screen like any other
   * output.
   */
  render = () => (this.state.error ? <Text>{this.state.error.name}</Text> : this.props.children);
}

/** Asks at once, as the first screen does. */
function TableCount() {
  const database = useDatabase();
  const [answer, setAnswer] = useState('asked');
  useEffect(() => {
    // A rejection is ignored here, since the provider throws the error of the opening itself. The
    // count leaves out indexes, which `sqlite_master` lists too.
    database.getFirstAsync<{ count: number }>("SELECT count(*) AS count FROM sqlite_master WHERE type = 'table'").then(
      (row) => setAnswer(`${row!.count} tables`),
      () => {},
    );
  }, [database]);
  return <Text>{answer}</Text>;
}

const app = (
  <Boundary>
    <AppDatabaseProvider>
      <TableCount />
    </AppDatabaseProvider>
  </Boundary>
);

test('what is asked before the file is open is answered once its tables are there', async () => {
  render(app);
  screen.getByText('asked');
  await screen.findByText('8 tables');
});

test('a file that can’t be opened reaches the error screen, though others have rendered by then', async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {}); // React tells what fell
  const directory = ExpoSQLite.defaultDatabaseDirectory;
  mkdirSync(directory, { recursive: true });
  // 21 characters repeated 50 times make 1050 bytes, more than the 100 bytes of an SQLite header.
  // The start doesn't match that header, so SQLite reports that the file is not a database, which
  // `isDamage` recognises.
  writeFileSync(`${directory}/${DATABASE_NAME}`, 'This is no database. '.repeat(50));
  render(app);
  screen.getByText('asked');
  await screen.findByText('DamagedDatabaseError');
});
