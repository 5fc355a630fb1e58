/**
 * Lays out text lines as rows and pages, then writes them as a PDF file by hand. Objects are
 * numbered by their place in the list: catalog 1, page tree 2, font 3, then a page and its content
 * in turn from 4 on. Any object added before the pages shifts these numbers and breaks the
 * references.
 */
const LINES_ON_PAGE = 48;
const LETTERS_IN_LINE = 88;

function wrap(line: string): string[] {
  const rows = [''];
  for (const word of line.split(' ')) {
    const row = rows.at(-1)!;
    // Using "less than" leaves room for the space: a row of 80 and a word of 7 make 88 letters.
    // Longer words are not split.
    if (row.length + word.length < LETTERS_IN_LINE) rows[rows.length - 1] = row ? `${row} ${word}` : word;
    else rows.push(word);
  }
  return rows;
}

// The built-in font has only western letters.
const toText = (line: string) =>
  line
    .replace(/[“”]/g, '"')
    .replace(/[‘’]/g, "'")
    .replace(/[–—]/g, '-')
    .replace(/[^\x20-\xff]/g, '?')
    .replace(/[\\()]/g, '\\$&');

/** A document of plain text lines, on several pages. */
export function createPdf(lines: string[]): Buffer {
  const rows = lines.flatMap(wrap);
  // Without the minimum of 1, an empty list would give a file with no pages.
  const pages = Array.from({ length: Math.max(1, Math.ceil(rows.length / LINES_ON_PAGE)) }, (_, page) =>
    rows.slice(page * LINES_ON_PAGE, (page + 1) * LINES_ON_PAGE),
  );
  const pageIds = pages.map((_, index) => `${4 + index * 2} 0 R`);
  const objects = [
    '<< /Type /Catalog /Pages 2 0 R >>',
    `<< /Type /Pages /Kids [${pageIds.join(' ')}] /Count ${pages.length} >>`,
    '<< /Type /Font /Subtype /Type1 /BaseFont /Helvetica /Encoding /WinAnsiEncoding >>',
    ...pages.flatMap((page, index) => {
      const text = `BT /F1 11 Tf 15 TL 56 780 Td ${page.map((row) => `(${toText(row)}) Tj T*`).join('\n')} ET`;
      return [
        `<< /Type /Page /Parent 2 0 R /MediaBox [0 0 595 842] /Contents ${5 + index * 2} 0 R ` +
          '/Resources << /Font << /F1 3 0 R >> >> >>',
        `<< /Length ${text.length} >>\nstream\n${text}\nendstream`,
      ];
    }),
  ];
  let file = '%PDF-1.4\n';
  const offsets = objects.map((object, index) => {
    // Offsets must be bytes. Text length serves because `toText` leaves no character above 0xff
    // and latin1 writes each as one byte.
    const offset = file.length;
    file += `${index + 1} 0 obj\n${object}\nendobj\n`;
    return offset;
  });
  // Each entry must be exactly 20 bytes long, so the space before the line break is needed.
  const table = offsets.map((offset) => `${String(offset).padStart(10, '0')} 00000 n \n`).join('');
  const size = objects.length + 1;
  const end = `trailer\n<< /Size ${size} /Root 1 0 R >>\nstartxref\n${file.length}\n%%EOF`;
  return Buffer.from(`${file}xref\n0 ${size}\n0000000000 65535 f \n${table}${end}`, 'latin1');
}
