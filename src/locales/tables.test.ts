/*
 * Checks each translated table against the English one. `leaves` flattens both into pairs of
 * dotted key and text, and three tests per language then compare keys, placeholders and wording.
 * The last two go through the English pairs and look up the translation by key, so they rely on
 * the keys that the first test compares.
 */
import { resources, UI_LANGUAGES } from './i18n';

type Tree = { readonly [key: string]: string | Tree };

/**
 * The path grows with a dot at each level, so `{ targets: { notion: 'Notion' } }` gives
 * `['targets.notion', 'Notion']`. An empty object gives no pair and leaves no trace in the result.
 */
const leaves = (tree: Tree, path = ''): [string, string][] =>
  Object.entries(tree).flatMap(([key, value]) =>
    typeof value === 'string' ? [[path + key, value] as [string, string]] : leaves(value, `${path}${key}.`),
  );
/**
 * Sorted because word order differs between languages: "{{name}} {{count}}" and "{{count}}
 * {{name}}" both give `{{count}}`, `{{name}}`. Repeats are kept, so using a value twice in one
 * language and once in another counts as a difference.
 */
const placeholders = (text: string) => (text.match(/\{\{\w+\}\}/g) ?? []).sort();

const english = leaves(resources.en.translation);

/** Names, file endings and addresses stand as they are in every language. */
const NAMES = new Set(
  `Sonivex, Ask Sonivex, Sonivex CLI, Open API, Enterprise API, Enterprise Console, API, APK, Beta, YouTube, iPhone,
  OK, Android, Android Auto, Google Play, Apple Podcasts, Notion, Readwise, Readwise Reader, Reader, Obsidian, Logseq, XMind,
  Markdown, PDF, .md, .pdf, .srt, .xmind, Inbox, Later, Archive, Shownotes, English, 简体中文, 繁體中文, 日本語, 한국어,
  https://…, you@example.com, aBcD1234…`.split(/,\s+/),
);
/**
 * Placeholders are cut out first, since their names contain letters: "{{podcast}} - {{episode}}"
 * leaves " - ", which has nothing to translate.
 */
const isSameEverywhere = (text: string) => NAMES.has(text) || !/\p{L}/u.test(text.replace(/\{\{\w+\}\}/g, ''));

const translated = UI_LANGUAGES.filter((language) => language !== 'en');
for (const language of translated)
  describe(language, () => {
    const texts = new Map(leaves(resources[language].translation as Tree));

    test('has the keys of the English table', () => {
      // Both sides are sorted, so the order of keys in a table is free, while a missing or extra
      // key fails.
      expect([...texts.keys()].sort()).toEqual(english.map(([key]) => key).sort());
    });

    test('takes the same values in each text', () => {
      // Arrays are compared by value through their joined strings, as `!==` on two arrays would
      // compare identity and report each text.
      const differing = english.filter(([key, text]) => `${placeholders(text)}` !== `${placeholders(texts.get(key)!)}`);
      expect(differing).toEqual([]);
    });

    // A translation equal to the English text counts as forgotten unless it is a listed name or
    // has no letters. A new name that stays in English therefore belongs in `NAMES`.
    test('leaves nothing in English', () => {
      const untranslated = english.filter(([key, text]) => texts.get(key) === text && !isSameEverywhere(text));
      expect(untranslated).toEqual([]);
    });
  });
