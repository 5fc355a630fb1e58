/** The same time of day so many days before, on the phone's calendar: a change of the clock in between doesn't count. */
export function getDaysAgo(days: number, now: Date): Date {
  const date = new Date(now);
  date.setDate(date.getDate() - days);
  return date;
}
