import { createInstance } from 'i18next';
import * as en from './en';

/** In the order in which the settings offer them. */
export const UI_LANGUAGES = ['en', 'zh-Hans', 'zh-Hant', 'ja', 'ko'] as const;
export type UiLanguage = (typeof UI_LANGUAGES)[number];

declare module 'i18next' {
  interface CustomTypeOptions {
    resources: { translation: typeof en };
    nsSeparator: false;
    strictKeyChecks: true;
    strictInterpolationChecks: true;
  }
}

/* eslint-disable @typescript-eslint/no-require-imports -- a table costs start time only once its language is shown */
export const resources = {
  en: { translation: en },
  get 'zh-Hans'() {
    return { translation: require('./zh-Hans') as typeof import('./zh-Hans') };
  },
  get 'zh-Hant'() {
    return { translation: require('./zh-Hant') as typeof import('./zh-Hant') };
  },
  get ja() {
    return { translation: require('./ja') as typeof import('./ja') };
  },
  get ko() {
    return { translation: require('./ko') as typeof import('./ko') };
  },
} satisfies Record<UiLanguage, unknown>;
/* eslint-enable @typescript-eslint/no-require-imports */

/**
 * Puts values into a text unchanged. i18next would read them again: a title that holds "{{count}}" or "$t(common.ok)"
 * would change the text around it.
 */
const plainValues = {
  type: 'i18nFormat' as const,
  handleAsObject: true,
  parse(text: string, values: Record<string, unknown>, ...[, , , lookup]: [string, string, string, Lookup]) {
    if (lookup.resolved.res === undefined) return text; // the caller's default text, or the key itself
    return text.replace(/\{\{(\w+)\}\}/g, (placeholder, name) => String(values[name] ?? placeholder));
  },
};
type Lookup = { resolved: { res?: unknown } };

/** The source of all texts: through `useTranslation()` in components, `i18n.t()` elsewhere. */
export const i18n = createInstance();
void i18n.use(plainValues).init({
  resources,
  lng: 'en',
  fallbackLng: 'en',
  nsSeparator: false, // a key part that arrives at run time may hold a colon
  keySeparator: '.', // the default; without it, i18next guesses at each call whether the key is a sentence
  ignoreJSONStructure: false,
});

/** The path of a group of texts, such as "import.errors". */
type TextGroup = Groups<typeof en>;
type Groups<Tree, Path extends string = ''> = {
  [Key in keyof Tree & string]: Tree[Key] extends string
    ? never
    : `${Path}${Key}` | Groups<Tree[Key], `${Path}${Key}.`>;
}[keyof Tree & string];

/**
 * The text of a name that is known only at run time, such as an error code. Null if the group has no text for it:
 * `textOf('import.errors', reply.errorCode) ?? reply.message`.
 */
export function textOf(group: TextGroup, name: string): string | null {
  const key = `${group}.${name}` as 'common.ok'; // any known key: the type of a text is the same for all
  return i18n.t(key, { defaultValue: '' }) || null;
}
