export { AppShellLayout as default } from '@/shell/navigation/AppShellLayout';

export const unstable_settings = { anchor: '(tabs)' };
