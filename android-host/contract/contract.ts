import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** The native functions that the Android app has. What is missing here is also missing on a phone. */
export type Contract = {
  turboModules: Record<string, TurboModule>;
  expoModules: Record<string, ExpoModule>;
  views: string[];
  /** React Native's feature switches and their values in a release. */
  featureFlags: Record<string, unknown>;
  /** The public part of `app.config.ts`, which the build embeds. */
  appConfig: { scheme: string; [name: string]: unknown };
};

/** `answer` is an empty value of the method's return type. */
export type TurboMethod = { isAsync: boolean; answer?: unknown };
export type TurboModule = { methods: Record<string, TurboMethod>; events: string[] };

export type Members = { functions: Record<string, 'sync' | 'async'>; values: string[] };
/** The name of a view, or of its class if it has none. */
export type ExpoView = Members & { name: string | null; props: string[]; events: string[] };
export type ExpoModule = Members & { classes: Record<string, Members>; views: ExpoView[] };

export const contractFile = join(import.meta.dirname, '../contract.json');

export function readContract(): Contract {
  if (!existsSync(contractFile)) throw new Error('The list of native modules is missing: see android-host/README.md.');
  return JSON.parse(readFileSync(contractFile, 'utf8')) as Contract;
}
