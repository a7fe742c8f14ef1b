/** One row of the console: a logged value, or what is inside one that was unfolded. */
export type LogRecord = {
  type: string;
  value: string;
  valueColor: string;
  /** Of a record or list: folded or open. */
  arrow?: '▶' | '▼';
  raw?: unknown;
  key?: string;
  parent?: LogRecord;
  space: number;
};

const INDENT = 12;

const COLORS: Partial<Record<string, string>> = {undefined: '#992222', number: '#339984', boolean: '#824199'};

const textOf = (value: unknown) => {
  if (value === null || typeof value !== 'object') {
    return String(value);
  }
  const json = JSON.stringify(value);
  return Array.isArray(value) ? `(${value.length}) ${json}` : json;
};

export const logRecordOf = (raw: unknown, key?: string, parent?: LogRecord): LogRecord => {
  const place = {key, parent, space: parent ? parent.space + INDENT : 0};
  const type = typeof raw;
  try {
    const value = textOf(raw);
    return raw !== null && type === 'object'
      ? {...place, type, value, valueColor: '#000', arrow: '▶', raw}
      : {...place, type, value, valueColor: raw === null ? '#999393' : (COLORS[type] ?? '#000')};
  } catch (error) {
    // A record that contains itself can't be written as JSON.
    const {message} = error as Error;
    console.warn(message);
    return {...place, type: 'unsupported', value: message, valueColor: '#998a0a'};
  }
};

const isInside = (record: LogRecord, outer: LogRecord): boolean =>
  record.parent !== undefined && (record.parent === outer || isInside(record.parent, outer));

/** The rows after a tap on `record`: the values in it come below it, or go again. */
export const toggleRecord = (records: LogRecord[], record: LogRecord) => {
  if (record.arrow === '▼') {
    record.arrow = '▶';
    return records.filter((row) => !isInside(row, record));
  }
  if (record.arrow === '▶') {
    record.arrow = '▼';
    const children = Object.entries(record.raw as object).map(([key, value]) => logRecordOf(value, key, record));
    return records.flatMap((row) => (row === record ? [row, ...children] : row));
  }
  return records;
};
