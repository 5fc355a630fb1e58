import { encode } from 'uqr';

/** Free modules around the symbol, which cameras need to find it. */
const QUIET_ZONE = 2;

/** A QR code as one path. Neighbouring dark modules of a row are one bar. */
export function buildQrPath(text: string): { path: string; viewBoxSize: number } {
  const { data, size } = encode(text, { border: 0, ecc: 'M' });
  const bars = data.flatMap((row, y) =>
    findDarkRuns(row).map(([x, length]) => `M${x + QUIET_ZONE} ${y + QUIET_ZONE}h${length}v1h${-length}z`),
  );
  return { path: bars.join(''), viewBoxSize: size + 2 * QUIET_ZONE };
}

export function findDarkRuns(row: readonly boolean[]): [start: number, length: number][] {
  const runs: [number, number][] = [];
  row.forEach((isDark, x) => {
    const last = runs.at(-1);
    if (isDark && last && last[0] + last[1] === x) last[1] += 1;
    else if (isDark) runs.push([x, 1]);
  });
  return runs;
}
