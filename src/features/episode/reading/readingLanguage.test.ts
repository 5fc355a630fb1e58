/*
 * Checks which language is picked for an account by itself, and which texts are shown given what
 * has loaded, is pending or has failed.
 */
import type { EpisodeContent } from '@/core/client/records/episodes';
import { getAutomaticLanguage, pickTexts } from './readingLanguage';

const text = (name: string): EpisodeContent => ({ summary: name, text: '[]', version: '1' });
const [original, korean] = [text('original'), text('korean')];
const there = (data: EpisodeContent) => ({ data, isError: false });
/**
 * Pending and failed both lack data and differ only in isError. For the original this decides
 * between waiting for it and showing the translation alone.
 */
const pending = { data: undefined, isError: false };
const failed = { data: undefined, isError: true };

test("the account's language counts once the episode has it", () => {
  // Korean is done and therefore used. French is still being translated and 'Disabled' has no
  // entry, so both give the original, as do statuses that are not there yet.
  const statuses = { Korean: { status: 'done' }, French: { status: 'translating' } };
  expect(getAutomaticLanguage('Korean', statuses)).toBe('Korean');
  expect(getAutomaticLanguage('French', statuses)).toBe('Original');
  expect(getAutomaticLanguage('Korean', undefined)).toBe('Original');
  expect(getAutomaticLanguage('Disabled', statuses)).toBe('Original');
});

/**
 * Korean is chosen and both texts have arrived; each row below changes at most two of these
 * options.
 */
const base = {
  isHeld: false,
  isReadable: true,
  language: 'Korean',
  original: there(original),
  translation: there(korean),
  translationOnly: false,
} as const;

// The expected values are the language, the main text and the text beside it. A pending
// translation gives way to the original, unless isHeld keeps the page empty.
test.each([
  ['both, the original first', {}, ['Korean', original, korean]],
  ['the translation alone, as the listener wishes', { translationOnly: true }, ['Korean', korean, null]],
  ['the translation alone where the original failed', { original: failed }, ['Korean', korean, null]],
  ['the original until the translation is there', { translation: pending }, ['Original', original, null]],
  ['the original where the translation failed', { translation: failed }, ['Original', original, null]],
  ['the original, though a translation was read before', { language: 'Original' }, ['Original', original, null]],
  ['nothing while the first language is open', { isHeld: true, translation: pending }, ['Original', null, null]],
  ['nothing while one of two is missing', { original: pending }, ['Korean', null, null]],
] as const)('shows %s', (_, options, [language, shown, beside]) => {
  expect(pickTexts({ ...base, ...options })).toEqual({ language, text: shown, beside });
});
