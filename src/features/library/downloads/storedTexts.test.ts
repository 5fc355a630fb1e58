import { pickStoredTexts } from './storedTexts';

const text = 'text.json';
const korean = 'translation-Korean.json';
const wishes = { autoTranslation: 'Disabled', chosen: null, translationOnly: false } as const;

test.each([
  ['the original by default', {}, { language: 'Original', path: text, besidePath: null }],
  [
    "the account's language beside the original",
    { autoTranslation: 'Korean' },
    { language: 'Korean', path: text, besidePath: korean },
  ],
  [
    'a translation alone, if the account wants it so',
    { autoTranslation: 'Korean', translationOnly: true },
    { language: 'Korean', path: korean, besidePath: null },
  ],
  [
    'the original in place of a language that is not stored',
    { autoTranslation: 'French' },
    { language: 'Original', path: text, besidePath: null },
  ],
  [
    'what was chosen on the page',
    { autoTranslation: 'Korean', chosen: 'Original' },
    { language: 'Original', path: text, besidePath: null },
  ],
] as const)('a download shows %s', (_, wished, shown) => {
  expect(pickStoredTexts({ textPath: text, translations: { Korean: korean } }, { ...wishes, ...wished })).toEqual(
    shown,
  );
});

test('without the original, the first translation is shown', () => {
  const stored = { textPath: null, translations: { Korean: korean } };
  expect(pickStoredTexts(stored, { ...wishes, chosen: 'Original' })).toEqual({
    language: 'Korean',
    path: korean,
    besidePath: null,
  });
});
