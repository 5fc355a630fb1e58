// Tests wait for states, and a busy machine takes its time. (The setting of the same name doesn't reach projects.)
jest.setTimeout(120_000);
