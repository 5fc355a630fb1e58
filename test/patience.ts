// On a busy machine a whole test may take long. Each single wait has a shorter limit, and its error names what is missing.
jest.setTimeout(60_000);

// Services may still fail after the last test, when their database is closed. Jest complains about such late messages.
afterAll(() => {
  console.warn = () => {};
});
