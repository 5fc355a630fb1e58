import BetterSqlite from 'better-sqlite3';

// The first database loads the native part of the package, which needs Node's globals. So it is opened before they are
// removed.
new BetterSqlite(':memory:').close();

export { ExpoSQLite } from '../../test/expoSqliteNative';
