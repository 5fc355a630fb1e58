import { buildDiagnosticsReport, getApiHost } from './diagnosticsReport';

test('the report has a line for its title and one for each fact', () => {
  expect(
    buildDiagnosticsReport('Sonivex diagnostics', [
      { label: 'API host', value: 'api.example.com' },
      { label: 'Network', value: 'Online · WIFI' },
    ]),
  ).toBe('Sonivex diagnostics\nAPI host: api.example.com\nNetwork: Online · WIFI');
});

test.each([
  ['https://api.example.com/v1', 'api.example.com'],
  ['https://api.example.com:443', 'api.example.com'],
  ['http://127.0.0.1:4200/', '127.0.0.1:4200'],
  ['api.example.com', 'invalid'],
])('the host of %s is %s', (address, host) => {
  expect(getApiHost(address)).toBe(host);
});
