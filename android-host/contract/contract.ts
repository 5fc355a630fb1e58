import { existsSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** What the installed Android app offers to its script. Nothing that is missing here exists on a phone either. */
export type Contract = {
  turboModules: Record<string, TurboModule>;
  expoModules: Record<string, ExpoModule>;
  views: string[];
  /** React Native's feature switches and their values in a release. */
  featureFlags: Record<string, unknown>;
  /** The public part of `app.config.ts`, which the build embeds. */
  appConfig: { scheme: string; [name: string]: unknown };
};

/** `answer` is the emptiest value that the method's declared type allows. */
export type TurboMethod = { isAsync: boolean; answer?: unknown };
export type TurboModule = { methods: Record<string, TurboMethod>; events: string[] };

export type Members = { functions: Record<string, 'sync' | 'async'>; values: string[] };
/** A view is known by its own name, or its class's when it gives none. */
export type ExpoView = Members & { name: string | null };
export type ExpoModule = Members & { classes: Record<string, Members>; views: ExpoView[] };

export const contractFile = join(import.meta.dirname, '../contract.json');

export function readContract(): Contract {
  if (!existsSync(contractFile)) throw new Error('The list of native modules is missing: see android-host/README.md.');
  return JSON.parse(readFileSync(contractFile, 'utf8')) as Contract;
}
