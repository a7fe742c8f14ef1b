/** Some servers send days without the dashes. */
export const yyyyMMddToyyyy_MM_dd = (text: string) =>
  text.length === 8 ? `${text.slice(0, 4)}-${text.slice(4, 6)}-${text.slice(6)}` : text;

export const dateToyyyy_MM_dd = (date: Date) =>
  [date.getFullYear(), date.getMonth() + 1, date.getDate()].map((part) => String(part).padStart(2, '0')).join('-');

/** The beginning of the day in local time. `new Date(text)` would take it as UTC. */
export const yyyy_MM_ddToDate = (text?: string | null) => {
  const [, year, month, day] = /^(\d{4})\D(\d{1,2})\D(\d{1,2})/.exec(yyyyMMddToyyyy_MM_dd(text ?? '')) ?? [];
  return year ? new Date(Number(year), Number(month) - 1, Number(day)) : undefined;
};
