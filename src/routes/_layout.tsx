export { ErrorBoundary, RootLayout as default } from '@/shell/RootLayout';

export const unstable_settings = { anchor: '(root)' };
