/*
 * Checks both labels against tables of inputs, including missing parts.
 */
import { getDiagnosticPlatformLabel, getFeedbackVersionLabel, type AppConfiguration } from './appVersion';

// With the empty mock, `Constants.expoConfig` is undefined, so importing the module yields an
// empty configuration; each case brings its own.
jest.mock('expo-constants', () => ({}));

test.each<[AppConfiguration, string]>([
  [{ version: '1.4.0', android: { versionCode: 120 } }, '1.4.0(120)'],
  [{ version: '1.4.0', android: {} }, '1.4.0'],
  [{}, 'unknown'],
])('feedback about the build %j is about "%s"', (configuration, label) => {
  expect(getFeedbackVersionLabel(configuration)).toBe(label);
});

test.each([
  [36, 'android 36'],
  [' 15 ', 'android 15'],
  [null, 'android'],
])('the system version %j is shown as "%s"', (version, label) => {
  expect(getDiagnosticPlatformLabel('android', version)).toBe(label);
});
