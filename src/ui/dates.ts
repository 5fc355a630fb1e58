import type { TFunction } from 'i18next';
import { parseMediaDuration } from '@/playback/playbackItem';
import { parseDayMonthYear, parseIsoDate } from './parseDate';

type DateText = string | null | undefined;

const formats = {
  day: { day: 'numeric', month: 'short' },
  dayAndYear: { day: 'numeric', month: 'short', year: 'numeric' },
  medium: { dateStyle: 'medium' },
  mediumWithTime: { dateStyle: 'medium', timeStyle: 'short' },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

export function formatEpisodeDate(date: DateText, locale: string): string | null {
  return format(readEpisodeDay(date), 'day', locale);
}

export function formatEpisodeDateWithYear(date: DateText, locale: string): string | null {
  return format(readEpisodeDay(date), 'dayAndYear', locale);
}

/** Stands within longer texts, and stays on one line there. */
export function formatMediumDate(date: DateText, locale: string): string | null {
  const text = format(readDay(date), 'medium', locale);
  return text && keepDateWhole(text);
}

/** For a date within a longer text: no line ends inside it. */
export const keepDateWhole = (date: string) =>
  date.replace(/\s/g, '\u00A0').replace(/(?<=[年月])|(?=[年月日])/g, '\u2060');

/** With the time of day, whose "PM" never begins a line. Takes milliseconds since the epoch too. */
export function formatMediumDateAndTime(date: DateText | number, locale: string): string | null {
  const moment = typeof date === 'number' ? toDeviceTime(new Date(date)) : readDay(date);
  return format(moment, 'mediumWithTime', locale)?.replace(/\s(?=[AP]M$)/, '\u00A0') ?? null;
}

/** Leaves out the year while it is the current one. */
export function formatPodcastUpdatedDate(date: DateText, locale: string, now = new Date()): string | null {
  const day = readDay(date);
  return format(day, day?.getUTCFullYear() === now.getFullYear() ? 'day' : 'dayAndYear', locale);
}

export function formatEpisodeDuration(duration: DateText, t: TFunction): string | null {
  const seconds = parseMediaDuration(duration ?? null);
  if (seconds === null || seconds <= 0) return null;
  const total = Math.max(1, Math.round(seconds / 60));
  const hours = Math.floor(total / 60);
  if (hours === 0) return t('library.minutesShort', { count: total });
  return t('library.hoursMinutesShort', { hours, minutes: total % 60 });
}

/** The line below an episode's title: its day and its length, as far as they are known. */
export function formatEpisodeMeta(
  date: DateText,
  duration: string | number | null | undefined,
  locale: string,
  t: TFunction,
): string {
  const parts = [formatEpisodeDate(date, locale), formatEpisodeDuration(duration?.toString(), t)];
  return parts.filter((part) => part !== null).join(' · ');
}

function readDay(text: DateText): Date | null {
  const date = text ? parseIsoDate(text) : null;
  return date && toDeviceTime(date);
}

/**
 * What the device's calendar and clock show, as if it were UTC. Formatted in UTC it stays that time, and a formatter can
 * be kept while the phone moves to another time zone.
 */
const toDeviceTime = (date: Date) =>
  new Date(Date.UTC(date.getFullYear(), date.getMonth(), date.getDate(), date.getHours(), date.getMinutes()));

function readEpisodeDay(text: DateText): Date | null {
  return readDay(text) ?? (text ? parseDayMonthYear(text) : null);
}

/** Android takes milliseconds to make a formatter, and long lists show a date in every row. */
const formatters = new Map<string, Intl.DateTimeFormat>();

/**
 * The first formatter of a process takes many times as long as the others, since the device reads its calendars for it.
 * Call this before a list needs it. Otherwise that list waits.
 */
export const prepareDates = (locale: string) => void format(new Date(), 'day', locale);

function format(day: Date | null, name: keyof typeof formats, locale: string): string | null {
  if (!day) return null;
  const key = `${name} ${locale}`;
  const formatter = formatters.get(key) ?? new Intl.DateTimeFormat(locale, { ...formats[name], timeZone: 'UTC' });
  formatters.set(key, formatter);
  return formatter.format(day);
}
