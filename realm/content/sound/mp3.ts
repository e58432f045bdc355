import { Mp3Encoder } from '@breezystack/lamejs'
import { RATE } from './instruments'

const KBPS = 48
/** Samples of a frame, and those by which the encoder is late. */
const FRAME = 576
const LATE = 576
/** Frames begin with four bytes: the third tells bits a second, here as a number of eights, and whether a byte more follows. */
const bytesOf = (third: number, bits = third >> 4) => Math.floor((72 * 8000 * bits) / RATE) + ((third >> 1) & 1)

/** One channel. Its first frame is silent and tells players what to leave out at both ends: loops go on without a gap. */
export const mp3 = (samples: Float32Array) => {
  const encoder = new Mp3Encoder(1, RATE, KBPS)
  const parts = [encoder.encodeBuffer(Int16Array.from(samples, (value) => Math.round(value * 32_767))), encoder.flush()]
  const frames = parts.flatMap((part) => [...part])
  let count = 0
  for (let at = 0; at < frames.length; at += bytesOf(frames[at + 2]!)) count++

  const third = (8 << 4) | (frames[2]! & 0b1100)
  const head = new DataView(new ArrayBuffer(bytesOf(third)))
  for (const [i, byte] of [frames[0]!, frames[1]!, third, frames[3]!].entries()) head.setUint8(i, byte)
  const write = (at: number, text: string) => [...text].forEach((sign, i) => void head.setUint8(at + i, sign.charCodeAt(0)))
  write(13, 'Info')
  head.setUint32(17, 0b11) // the next two are told
  head.setUint32(21, count)
  head.setUint32(25, head.byteLength + frames.length)
  write(29, 'LAME3.100') // players believe the rest of no other
  head.setUint32(50, ((LATE << 12) | (count * FRAME - LATE - samples.length)) << 8)
  return new Uint8Array([...new Uint8Array(head.buffer), ...frames])
}
