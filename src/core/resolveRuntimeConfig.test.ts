/*
 * Checks how build values become settings: with none at all, one or two at a time, and in a
 * browser. `toMatchObject` compares just the settings that are named, so a new setting doesn't
 * break these cases.
 */
import { resolveRuntimeConfig } from './resolveRuntimeConfig';

test('a build without values is a beta build of the website that nobody can sign in to', () => {
  expect(resolveRuntimeConfig({}, null)).toMatchObject({
    appVariant: 'beta',
    apiUrl: 'https://beta.example.com',
    apiRequestUrl: 'https://beta.example.com',
    androidDistribution: 'website',
    androidUpdateChannel: null,
    pushEnabled: false,
    supabaseUrl: null,
    supabasePublishableKey: null,
  });
});

// Each row pairs build values with the settings they must lead to, without a page origin. Unusable
// values fall back instead of throwing: `PRODUCTION` differs in case, so the variant is beta, and
// the text `true` is not the boolean. Blank text counts as not set.
test.each([
  [{ appVariant: 'PRODUCTION' }, { appVariant: 'beta' }],
  [{ appVariant: 'production', apiUrl: '  ' }, { apiUrl: 'https://www.example.com' }],
  [{ apiUrl: ' https://api.example.com/ ' }, { apiUrl: 'https://api.example.com' }],
  [{ authServiceUrl: 'https://auth.example.com/v2//' }, { supabaseUrl: 'https://auth.example.com/v2' }],
  [{ pushEnabled: 'true' }, { pushEnabled: false }],
  [{ androidUpdateChannel: 'beta' }, { androidUpdateChannel: null }],
  [{ authServicePublishableKey: ' \n' }, { supabasePublishableKey: null }],
])('%j gives %j', (extra, expected) => {
  expect(resolveRuntimeConfig(extra, null)).toMatchObject(expected);
});

test('in a browser the page’s own origin serves everything that is not set', () => {
  const config = resolveRuntimeConfig({}, 'http://127.0.0.1:8080');
  expect(config).toMatchObject({ apiUrl: 'http://127.0.0.1:8080', supabaseUrl: 'http://127.0.0.1:8080' });
  // The page origin also brings a default key, without which the configuration would count as
  // incomplete for signing in.
  expect(config.supabasePublishableKey).not.toBeNull();
});
