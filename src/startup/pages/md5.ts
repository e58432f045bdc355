const TURNS = [7, 12, 17, 22, 5, 9, 14, 20, 4, 11, 16, 23, 6, 10, 15, 21]
const SINES = Array.from({ length: 64 }, (_, i) => Math.floor(Math.abs(Math.sin(i + 1)) * 2 ** 32))
const MIX = [
  (b: number, c: number, d: number) => (b & c) | (~b & d),
  (b: number, c: number, d: number) => (d & b) | (~d & c),
  (b: number, c: number, d: number) => b ^ c ^ d,
  (b: number, c: number, d: number) => c ^ (b | ~d),
]
const WORD = [(i: number) => i, (i: number) => 5 * i + 1, (i: number) => 3 * i + 5, (i: number) => 7 * i]

/** The digest with which hosts sign; browsers have no longer one of their own. */
export const md5 = (text: string) => {
  const bytes = new TextEncoder().encode(text)
  const size = Math.ceil((bytes.length + 9) / 64) * 64
  const view = new DataView(new ArrayBuffer(size))
  new Uint8Array(view.buffer).set([...bytes, 0x80])
  view.setUint32(size - 8, bytes.length * 8, true)
  const sum = [0x67452301, 0xefcdab89, 0x98badcfe, 0x10325476]
  for (let at = 0; at < size; at += 64) {
    let [a, b, c, d] = sum as [number, number, number, number]
    for (let i = 0; i < 64; i++) {
      const round = i >> 4
      const word = view.getUint32(at + (WORD[round]!(i) % 16) * 4, true)
      const value = (a + MIX[round]!(b, c, d) + SINES[i]! + word) | 0
      const turn = TURNS[round * 4 + (i % 4)]!
      ;[a, d, c, b] = [d, c, b, (b + ((value << turn) | (value >>> (32 - turn)))) | 0]
    }
    ;[a, b, c, d].forEach((part, i) => {
      sum[i] = (sum[i]! + part) | 0
    })
  }
  const out = new DataView(new ArrayBuffer(16))
  sum.forEach((part, i) => {
    out.setUint32(4 * i, part, true)
  })
  return [...new Uint8Array(out.buffer)].map((byte) => byte.toString(16).padStart(2, '0')).join('')
}
