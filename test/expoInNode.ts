import { randomUUID } from 'node:crypto';

/** For tests without React Native: what packages import when they load. `jest.config.js` names the packages. */
export const uuid = { v4: randomUUID };
export const requireOptionalNativeModule = () => null;
