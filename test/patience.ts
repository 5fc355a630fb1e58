// The whole of a test may take long on a busy machine. Each wait in it ends sooner, and says what it waited for.
jest.setTimeout(60_000);
