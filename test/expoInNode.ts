import { randomUUID } from 'node:crypto';

/** For tests without React Native: what packages import from "expo" and "expo-modules-core" when they load. */
export const uuid = { v4: randomUUID };
export const requireOptionalNativeModule = () => null;
