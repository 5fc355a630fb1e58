const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
const CONSTANTS = Int32Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32) | 0);
const BLOCK = 64;

export type Md5 = { add: (bytes: Uint8Array) => void; finish: () => string };

/** The digest that browsers lack. It takes a content in pieces, since a large one would hold the page. */
export function createMd5(): Md5 {
  const state = Int32Array.of(0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476);
  const rest = new Uint8Array(BLOCK);
  let length = 0;

  const add = (bytes: Uint8Array) => {
    let at = 0;
    const filled = length % BLOCK;
    length += bytes.length;
    if (filled > 0) {
      at = Math.min(BLOCK - filled, bytes.length);
      rest.set(bytes.subarray(0, at), filled);
      if (filled + at < BLOCK) return;
      mixBlock(state, rest, 0);
    }
    for (; at + BLOCK <= bytes.length; at += BLOCK) mixBlock(state, bytes, at);
    rest.set(bytes.subarray(at));
  };

  return {
    add,
    finish() {
      const bits = new DataView(new ArrayBuffer(8));
      bits.setUint32(0, (length << 3) >>> 0, true);
      bits.setUint32(4, Math.floor(length / 2 ** 29), true);
      const padding = new Uint8Array(BLOCK - ((length + 8) % BLOCK));
      padding[0] = 128;
      add(padding);
      add(new Uint8Array(bits.buffer));
      const out = new DataView(new ArrayBuffer(16));
      state.forEach((word, i) => out.setInt32(i * 4, word, true));
      return Array.from(new Uint8Array(out.buffer), (byte) => byte.toString(16).padStart(2, '0')).join('');
    },
  };
}

const words = new Int32Array(16);

function mixBlock(state: Int32Array, from: Uint8Array, at: number): void {
  for (let i = 0; i < 16; i++) {
    const p = at + (i << 2);
    words[i] = from[p]! | (from[p + 1]! << 8) | (from[p + 2]! << 16) | (from[p + 3]! << 24);
  }
  let [a, b, c, d] = state as unknown as [number, number, number, number];
  for (let i = 0; i < 64; i++) {
    const round = i >> 4;
    const f =
      round === 0 ? (b & c) | (~b & d) : round === 1 ? (d & b) | (~d & c) : round === 2 ? b ^ c ^ d : c ^ (b | ~d);
    const g = round === 0 ? i : round === 1 ? (5 * i + 1) & 15 : round === 2 ? (3 * i + 5) & 15 : (7 * i) & 15;
    const sum = (a + f + CONSTANTS[i]! + words[g]!) | 0;
    const shift = SHIFTS[(round << 2) | (i & 3)]!;
    a = d;
    d = c;
    c = b;
    b = (b + ((sum << shift) | (sum >>> (32 - shift)))) | 0;
  }
  state[0]! += a;
  state[1]! += b;
  state[2]! += c;
  state[3]! += d;
}
