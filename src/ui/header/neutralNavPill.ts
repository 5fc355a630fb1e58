import { useAppTheme } from '../ThemeProvider';

const dark = { background: 'rgba(27, 23, 36, 0.66)', border: 'rgba(255, 255, 255, 0.15)' };
const light = { background: 'rgba(255, 253, 248, 0.80)', border: 'rgba(23, 20, 29, 0.12)' };

/** The half-transparent colours of buttons that float over a page's header. */
export const useNeutralNavPill = () => (useAppTheme().isDark ? dark : light);
