/** What arrived can't be read. Nothing else may come of a bad frame: the socket drops it and goes on with the next. */
export class WireError extends Error {}

const MAX_DEPTH = 64
const decoder = new TextDecoder('utf-8', { ignoreBOM: true })
const encoder = new TextEncoder()

/**
 * Reads the values of a frame one after another. A number begins with a signed byte: up to 121 the number itself, else the tag of
 * what follows.
 */
export class R {
  private at = 0
  private depth = 0
  private readonly view: DataView
  constructor(private readonly bytes: Uint8Array) {
    this.view = new DataView(bytes.buffer, bytes.byteOffset, bytes.byteLength)
  }
  byte() {
    const byte = this.bytes[this.at++]
    if (byte === undefined) throw new WireError(`cut off after ${this.bytes.length} bytes`)
    return (byte << 24) >> 24 // signed
  }
  num() {
    const tag = this.byte()
    if (tag < 122) return tag === -128 ? 0 : tag
    if (tag === 122) return this.byte()
    if (tag === 123) return this.view.getInt16(this.skip(2))
    if (tag === 124) return this.view.getInt32(this.skip(4))
    if (tag === 126) return this.view.getFloat32(this.skip(4))
    return this.view.getFloat64(this.skip(8))
  }
  text() {
    const size = this.count()
    return size ? decoder.decode(this.bytes.subarray(this.at, this.skip(size) + size)) : ''
  }
  /** How many bytes or elements follow. Each takes a byte at least, so a count beyond the frame is found before any room is made. */
  count() {
    const count = this.num()
    if (count >= 0 && count <= this.bytes.length - this.at && Number.isInteger(count)) return count
    throw new WireError(`a count of ${count} at byte ${this.at} of ${this.bytes.length}`)
  }
  /** Reads a record that may hold others of its own kind. */
  nested<T>(read: (from: R) => T) {
    if (this.depth === MAX_DEPTH) throw new WireError('records nested too deeply')
    this.depth++
    const value = read(this)
    this.depth--
    return value
  }
  end() {
    if (this.at < this.bytes.length) throw new WireError(`${this.bytes.length - this.at} bytes too many`)
  }
  private skip(size: number) {
    const from = this.at
    if (from + size > this.bytes.length) throw new WireError(`cut off after ${this.bytes.length} bytes`)
    this.at = from + size
    return from
  }
}

/** Writes values in the form that `R` reads. */
export class W {
  private at = 0
  private view = new DataView(new ArrayBuffer(64))
  get bytes() {
    return new Uint8Array(this.view.buffer, 0, this.at)
  }
  byte(value: number) {
    this.put('setInt8', 1, value)
  }
  num(value: number) {
    if (!Number.isInteger(value) || value < -(2 ** 31) || value >= 2 ** 31 - 1) {
      this.byte(125)
      this.put('setFloat64', 8, value)
    } else if (value < -(2 ** 15) || value >= 2 ** 15) {
      this.byte(124)
      this.put('setInt32', 4, value)
    } else if (value < -127 || value > 127) {
      this.byte(123)
      this.put('setInt16', 2, value)
    } else {
      if (value > 121) this.byte(122)
      this.byte(value)
    }
  }
  text(value: string) {
    const bytes = encoder.encode(value)
    this.num(bytes.length)
    this.raw(bytes)
  }
  raw(bytes: Uint8Array) {
    const from = this.room(bytes.length)
    new Uint8Array(this.view.buffer).set(bytes, from)
  }
  private put(form: 'setInt8' | 'setInt16' | 'setInt32' | 'setFloat64', size: number, value: number) {
    const from = this.room(size) // may replace the view
    this.view[form](from, value)
  }
  private room(size: number) {
    const from = this.at
    this.at += size
    if (this.at > this.view.byteLength) {
      const grown = new Uint8Array(2 * this.at)
      grown.set(new Uint8Array(this.view.buffer))
      this.view = new DataView(grown.buffer)
    }
    return from
  }
}
