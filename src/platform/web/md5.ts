const BLOCK = 64;
const SHIFTS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21];
// For each of the 64 steps: bits to rotate, word of the block, constant.
const TURNS = Int32Array.from({ length: 64 }, (_, i) => SHIFTS[((i >> 4) << 2) | (i & 3)]!);
const WORDS = Int32Array.from({ length: 64 }, (_, i) => [i, 5 * i + 1, 3 * i + 5, 7 * i][i >> 4]! & 15);
const CONSTANTS = Int32Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32) | 0);

export type Md5 = { add: (bytes: Uint8Array) => void; finish: () => string };

/**
 * Computes an MD5 digest, which browsers lack. Takes the data in pieces, so that a large file doesn't block the page.
 */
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
  let a = state[0]!;
  let b = state[1]!;
  let c = state[2]!;
  let d = state[3]!;
  for (let step = 0; step < 64; step++) {
    let mixed;
    if (step < 16) mixed = (b & c) | (~b & d);
    else if (step < 32) mixed = (d & b) | (~d & c);
    else if (step < 48) mixed = b ^ c ^ d;
    else mixed = c ^ (b | ~d);
    const sum = (a + mixed + CONSTANTS[step]! + words[WORDS[step]!]!) | 0;
    const turn = TURNS[step]!;
    a = d;
    d = c;
    c = b;
    b = (b + ((sum << turn) | (sum >>> (32 - turn)))) | 0;
  }
  state[0]! += a;
  state[1]! += b;
  state[2]! += c;
  state[3]! += d;
}
