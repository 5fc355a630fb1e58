import { randomUUID } from 'node:crypto';

/** What packages take from "expo" and "expo-modules-core" as they load, for tests without React Native. */
export const uuid = { v4: randomUUID };
export const requireOptionalNativeModule = () => null;
