const PADDING = 40;
const LEADING = 24;

/** Latin letters need a font of their own: in some viewers, the Chinese font has none. */
const draw = (line: string) =>
  (line.match(/[ -~]+|[^ -~]+/g) ?? []).map((run) =>
    /[ -~]/.test(run)
      ? `/Latin 14 Tf (${run.replace(/[()\\]/g, '\\$&')}) Tj`
      : `/Chinese 14 Tf <${Buffer.from(run, 'utf16le').swap16().toString('hex')}> Tj`,
  );

/**
 * A PDF file with the lines on one long page, in fonts that every viewer has. `size` makes the file as large as a real one, so
 * that one can watch its download.
 */
export const pdf = (lines: string[], size = 0) => {
  const height = Math.max(842, 2 * PADDING + lines.length * LEADING);
  const shown = lines.flatMap((line) => [...draw(line), 'T*']).join('\n');
  const drawing = `BT ${LEADING} TL ${PADDING} ${height - PADDING - LEADING} Td\n${shown}\nET`;
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    '<< /Type /Pages /Kids [3 0 R] /Count 1 >>',
    `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 ${height}] /Contents 4 0 R ` +
      '/Resources << /Font << /Latin 5 0 R /Chinese 6 0 R >> >> >>',
    `<< /Length ${drawing.length} >>\nstream\n${drawing}\nendstream`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica >>',
    '<< /Type /Font /Subtype /Type0 /BaseFont /STSong-Light /Encoding /UniGB-UTF16-H /DescendantFonts [7 0 R] >>',
    '<< /Type /Font /Subtype /CIDFontType0 /BaseFont /STSong-Light /FontDescriptor 8 0 R ' +
      '/CIDSystemInfo << /Registry (Adobe) /Ordering (GB1) /Supplement 4 >> >>',
    '<< /Type /FontDescriptor /FontName /STSong-Light /Flags 6 /FontBBox [-25 -254 1000 880] /ItalicAngle 0 ' +
      '/Ascent 880 /Descent -120 /CapHeight 880 /StemV 93 >>',
  ];
  let file = `%PDF-1.4\n${`%${'-'.repeat(98)}\n`.repeat(size / 100)}`;
  const places = objects.map((object, i) => {
    const place = file.length;
    file += `${i + 1} 0 obj\n${object}\nendobj\n`;
    return `${String(place).padStart(10, '0')} 00000 n \n`;
  });
  const table = `xref\n0 ${objects.length + 1}\n0000000000 65535 f \n${places.join('')}`;
  return `${file}${table}trailer\n<< /Size ${objects.length + 1} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF\n`;
};
