import { writeFileSync } from 'node:fs';
import { contractFile, type Contract } from './contract';
import { readExpoModules } from './expoModules';
import { askPackage } from './packages';
import { readFeatureFlags, readTurboModules } from './turboModules';

const contract: Contract = {
  ...readTurboModules(),
  expoModules: readExpoModules(),
  featureFlags: readFeatureFlags(),
  appConfig: askPackage('expo/bin/cli', 'config', '--type', 'public', '--json'),
};
writeFileSync(contractFile, JSON.stringify(contract, null, 1));
