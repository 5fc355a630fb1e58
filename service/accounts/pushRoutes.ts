import type { Routes } from '../http/calls';
import { Failure } from '../http/replies';

/** Devices that are registered for notifications. This service never sends one. */
export const pushRoutes = {
  '/api/user/notifications/device': {
    post: ({ listener, body: { device } }) => {
      if (device.accountId !== listener.id)
        throw new Failure(403, { message: 'This device belongs to somebody else.' });
      const { account } = listener;
      account.devices = [
        ...account.devices.filter(({ installationId }) => installationId !== device.installationId),
        device,
      ];
      return { registered: true };
    },
  },
  '/api/no-auth/notifications/unregister': {
    post: ({ world, body: { device } }) => {
      for (const { account } of world.listeners.values()) {
        account.devices = account.devices.filter(
          ({ installationId, revocationKey }) =>
            installationId !== device.installationId || revocationKey !== device.revocationKey,
        );
      }
    },
  },
} satisfies Routes;
