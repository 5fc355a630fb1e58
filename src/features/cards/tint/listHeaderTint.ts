/*
 * Looks up a list header's colours in two fixed tables, one by kind and theme, one by theme alone,
 * and merges them into one flat object. Nothing is computed from a cover, and no contrast is
 * checked at run time, so whoever changes a wash has to check by hand that the muted text can
 * still be read on it. The glow and aura have their opacity as a separate number beside a plain
 * hex colour.
 */
import type { UserList } from '@/core/client/records/lists';

/**
 * Taken from the record type, so a new type of list also needs an entry in the table below, with
 * both themes.
 */
export type ListType = UserList['Type'];

/** Amber for lists of episodes, green for podcasts, violet for clips; all on the same paper. */
const kinds = {
  Episodes: {
    light: {
      washTop: '#F2E6D6',
      washMid: '#F8F0E5',
      glowColor: '#E2B27A',
      glowOpacity: 0.24,
      glassTint: 'rgba(247, 239, 229, 0.46)',
      mutedText: '#58525A',
      pillBackground: 'rgba(154, 102, 52, 0.12)',
      folioTab: '#DCAA74',
      folioAuraColor: '#DA9E5C',
      folioAuraOpacity: 0.22,
      folioIcon: '#7A4C1F',
    },
    dark: {
      washTop: '#2B211C',
      washMid: '#1C171B',
      glowColor: '#C08652',
      glowOpacity: 0.16,
      glassTint: 'rgba(34, 27, 24, 0.56)',
      mutedText: '#C2B8BE',
      pillBackground: 'rgba(228, 184, 138, 0.16)',
      folioTab: '#A26D3D',
      folioAuraColor: '#E0A86C',
      folioAuraOpacity: 0.18,
      folioIcon: '#E9BE8E',
    },
  },
  Podcasts: {
    light: {
      washTop: '#E3EDE7',
      washMid: '#EFF5F1',
      glowColor: '#589874',
      glowOpacity: 0.18,
      glassTint: 'rgba(238, 245, 240, 0.46)',
      mutedText: '#4C5852',
      pillBackground: 'rgba(54, 114, 82, 0.12)',
      folioTab: '#84B89B',
      folioAuraColor: '#589874',
      folioAuraOpacity: 0.2,
      folioIcon: '#2B6145',
    },
    dark: {
      washTop: '#1A2822',
      washMid: '#151C1B',
      glowColor: '#569E78',
      glowOpacity: 0.16,
      glassTint: 'rgba(23, 32, 28, 0.56)',
      mutedText: '#B6C7BE',
      pillBackground: 'rgba(132, 208, 166, 0.16)',
      folioTab: '#44785C',
      folioAuraColor: '#72B895',
      folioAuraOpacity: 0.18,
      folioIcon: '#9BD5B5',
    },
  },
  Clips: {
    light: {
      washTop: '#EDE5F5',
      washMid: '#F6F1FA',
      glowColor: '#8A72D6',
      glowOpacity: 0.18,
      glassTint: 'rgba(245, 240, 250, 0.46)',
      mutedText: '#555064',
      pillBackground: 'rgba(114, 87, 232, 0.11)',
      folioTab: '#AEA0E3',
      folioAuraColor: '#8A72D6',
      folioAuraOpacity: 0.2,
      folioIcon: '#553E9E',
    },
    dark: {
      washTop: '#231B2E',
      washMid: '#181421',
      glowColor: '#8E76E0',
      glowOpacity: 0.16,
      glassTint: 'rgba(29, 23, 39, 0.56)',
      mutedText: '#BEB7CD',
      pillBackground: 'rgba(169, 149, 255, 0.16)',
      folioTab: '#6E5BB5',
      folioAuraColor: '#A995FF',
      folioAuraOpacity: 0.18,
      folioIcon: '#C3B5FA',
    },
  },
};

/**
 * The parts that don't vary with the kind. Both themes must have the same keys, as the result type
 * is drawn from the light ones and has to fit the dark ones too.
 */
const paper = {
  light: {
    folioBorder: 'rgba(23, 20, 29, 0.09)',
    folioCardShadow: 'rgba(23, 20, 29, 0.07)',
    folioSurfaceTop: '#FFFDF9',
    folioSurfaceBottom: '#F7F2EA',
    folioTabShadow: 'rgba(23, 20, 29, 0.08)',
    tileShadow: 'rgba(23, 20, 29, 0.10)',
  },
  dark: {
    folioBorder: 'rgba(255, 255, 255, 0.13)',
    folioCardShadow: 'rgba(0, 0, 0, 0.38)',
    folioSurfaceTop: '#272133',
    folioSurfaceBottom: '#1D1827',
    folioTabShadow: 'rgba(0, 0, 0, 0.30)',
    tileShadow: 'rgba(0, 0, 0, 0.44)',
  },
};

/** "folio" colours draw a list's badge, the others its page's header. */
export type ListHeaderTint = (typeof kinds)[ListType]['light'] & (typeof paper)['light'];

/**
 * Returns a new object on each call, so a component that depends on its identity should memoize
 * it.
 */
export function createListHeaderTint(kind: ListType, isDark: boolean): ListHeaderTint {
  const theme = isDark ? 'dark' : 'light';
  // The two tables share no key, so the order of the spreads makes no difference now; if one were
  // added to both, the kind's value would win. Clips in the dark theme get washTop #231B2E from
  // their kind and folioSurfaceTop #272133 from the paper.
  return { ...paper[theme], ...kinds[kind][theme] };
}
