const shifts = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const constants = Int32Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32) | 0);
export function md5(bytes: Uint8Array): string {
  const length = bytes.length,
    blocks = ((length + 8) >> 6) + 1,
    tail = new Uint8Array(128),
    full = length >> 6;
  tail.set(bytes.subarray(full << 6));
  tail[length & 63] = 128;
  new DataView(tail.buffer).setUint32(((blocks - full) << 6) - 8, (length << 3) >>> 0, true);
  new DataView(tail.buffer).setUint32(((blocks - full) << 6) - 4, Math.floor(length / 2 ** 29), true);
  const words = new Int32Array(16);
  let a0 = 0x67452301,
    b0 = 0xefcdab89 | 0,
    c0 = 0x98badcfe | 0,
    d0 = 0x10325476;
  for (let block = 0; block < blocks; block++) {
    const from = block < full ? bytes : tail,
      at = block < full ? block << 6 : (block - full) << 6;
    for (let i = 0; i < 16; i++) {
      const p = at + (i << 2);
      words[i] = from[p]! | (from[p + 1]! << 8) | (from[p + 2]! << 16) | (from[p + 3]! << 24);
    }
    let a = a0,
      b = b0,
      c = c0,
      d = d0;
    for (let i = 0; i < 64; i++) {
      const round = i >> 4;
      const f =
        round === 0 ? (b & c) | (~b & d) : round === 1 ? (d & b) | (~d & c) : round === 2 ? b ^ c ^ d : c ^ (b | ~d);
      const g = round === 0 ? i : round === 1 ? (5 * i + 1) & 15 : round === 2 ? (3 * i + 5) & 15 : (7 * i) & 15;
      const sum = (a + f + constants[i]! + words[g]!) | 0,
        shift = shifts[(round << 2) | (i & 3)]!;
      a = d;
      d = c;
      c = b;
      b = (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0;
    }
    a0 = (a0 + a) | 0;
    b0 = (b0 + b) | 0;
    c0 = (c0 + c) | 0;
    d0 = (d0 + d) | 0;
  }
  const out = new DataView(new ArrayBuffer(16));
  [a0, b0, c0, d0].forEach((word, i) => out.setInt32(i * 4, word, true));
  return Array.from(new Uint8Array(out.buffer), (byte) => byte.toString(16).padStart(2, '0')).join('');
}
