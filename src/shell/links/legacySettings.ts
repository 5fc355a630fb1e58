import type { AppHref } from '@/navigation/routes';

const SECTIONS: Record<string, AppHref> = {
  account: '/account',
  connections: '/connections',
  developer: '/settings/developer',
  general: '/settings/general',
  notifications: '/settings/notifications',
};

/** The settings page that a section of the web's settings has here. */
export function resolveLegacySettingsHref(section: string | string[] | undefined): AppHref {
  const name = (Array.isArray(section) ? section[0] : section)?.trim().toLowerCase() ?? '';
  return (Object.hasOwn(SECTIONS, name) && SECTIONS[name]) || '/settings';
}
