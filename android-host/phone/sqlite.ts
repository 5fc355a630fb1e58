import BetterSqlite from 'better-sqlite3';

// Its native half is loaded with the first database, and that takes more of Node's globals than any later one.
new BetterSqlite(':memory:').close();

export { ExpoSQLite } from '../../test/expoSqliteNative';
