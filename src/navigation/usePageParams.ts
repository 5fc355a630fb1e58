import { useRoute } from 'expo-router';

export type PageParams = Partial<Record<string, string | string[]>>;

/** What the page's address says. The router's own hook would decode the values once more: "50%25" would become "50%". */
export const usePageParams = () => (useRoute().params ?? {}) as PageParams;
