import { ImageSource, Rectangle, Texture, type TextureSource } from 'pixi.js'

export type { Texture } from 'pixi.js'

/** Where a sheet holds a picture. The last four are set where clear margins were cut off. */
export interface SheetFrame {
  x: number
  y: number
  w: number
  h: number
  offX?: number
  offY?: number
  sourceW?: number
  sourceH?: number
}
export interface SheetData {
  file: string
  frames: Record<string, SheetFrame>
  /** Of a clip, whose frames are named "0", "1" and so on. */
  frameRate?: number
  /** In milliseconds. */
  totalTime?: number
}

/** Many pictures in one file. */
export class Sheet {
  readonly #cuts = new Map<string, Texture>()
  constructor(
    readonly data: SheetData,
    readonly whole: Texture,
  ) {}
  texture(name: string) {
    if (!this.#cuts.has(name) && Object.hasOwn(this.data.frames, name)) {
      const { x, y, w, h, offX = 0, offY = 0, sourceW = w, sourceH = h } = this.data.frames[name]!
      const frame = new Rectangle(x, y, w, h)
      const orig = new Rectangle(0, 0, sourceW, sourceH)
      this.#cuts.set(name, new Texture({ source: this.whole.source, frame, orig, trim: new Rectangle(offX, offY, w, h), label: name }))
    }
    return this.#cuts.get(name)
  }
}

let send = (_source: TextureSource) => {}
/** How a picture goes to the graphics card when it has come. All those of a screen at once would hold its first picture up. */
export const sendWith = (run: typeof send) => {
  send = run
}
let decoding = 0
/** For tests and photographs: pictures of a pack still come after its file. */
export const isDecoding = () => decoding > 0
export const decode = async (file: Blob | Uint8Array<ArrayBuffer>) => {
  decoding++
  const resource = await createImageBitmap(file instanceof Blob ? file : new Blob([file])).finally(() => decoding--)
  const source = new ImageSource({ resource })
  send(source)
  return new Texture({ source })
}

const showing = new WeakMap<TextureSource, number>()
const retired = new WeakSet<TextureSource>()
export const isShown = ({ source }: Texture) => !!showing.get(source)
/** Whoever shows a texture holds it meanwhile. */
export const hold = (texture?: Texture) => {
  if (texture) showing.set(texture.source, (showing.get(texture.source) ?? 0) + 1)
}
export const letGo = (texture?: Texture) => {
  if (!texture) return
  const left = (showing.get(texture.source) ?? 1) - 1
  showing.set(texture.source, left)
  if (!left && retired.has(texture.source)) texture.source.destroy()
}
/** Frees a picture's memory once nobody shows it any more. */
export const retire = (texture: Texture) => {
  retired.add(texture.source)
  if (!isShown(texture)) texture.source.destroy()
}

let pen: CanvasRenderingContext2D | null | undefined
const FAINT = 40
/** Whether a picture covers what lies behind it at a point, which is given in shares of its size. */
export const isSolid = ({ source, frame, orig, trim }: Texture, x: number, y: number) => {
  const [left, top] = [x * orig.width - (trim?.x ?? 0), y * orig.height - (trim?.y ?? 0)]
  if (left < 0 || top < 0 || left >= frame.width || top >= frame.height) return false
  pen ??= document.createElement('canvas').getContext('2d', { willReadFrequently: true }) // phones with iOS before 16.4 have no other kind
  if (!pen || !source.resource) return true
  pen.clearRect(0, 0, 1, 1)
  pen.drawImage(source.resource as ImageBitmap, frame.x + left, frame.y + top, 1, 1, 0, 0, 1, 1)
  return pen.getImageData(0, 0, 1, 1).data[3]! > FAINT
}

/** The part of a picture at an area of it. What clear margins were cut off still counts. */
const part = (whole: Texture, x: number, y: number, width: number, height: number, label: string) => {
  const { source, frame, orig, trim = new Rectangle(0, 0, orig.width, orig.height) } = whole
  const [left, top] = [Math.max(x, trim.left), Math.max(y, trim.top)]
  const [w, h] = [Math.max(0, Math.min(x + width, trim.right) - left), Math.max(0, Math.min(y + height, trim.bottom) - top)]
  return new Texture({
    source,
    label,
    frame: new Rectangle(frame.x + left - trim.x, frame.y + top - trim.y, w, h),
    orig: new Rectangle(0, 0, width, height),
    trim: new Rectangle(left - x, top - y, w, h),
  })
}
const states = new WeakMap<Texture, Map<string, Texture[]>>()

export const TextureUtils = {
  /** The `count` states of a picture, which stand one beneath the other, or `horizontal` side by side. */
  cut2(texture: Texture, count: number, horizontal = false) {
    if (count < 2) return [texture]
    const { width, height } = texture
    const [w, h] = horizontal ? [width / count, height] : [width, height / count]
    const cuts = states.get(texture) ?? new Map<string, Texture[]>()
    states.set(texture, cuts)
    const key = `${count}${horizontal}`
    if (!cuts.has(key))
      cuts.set(
        key,
        Array.from({ length: count }, (_, i) => part(texture, horizontal ? i * w : 0, horizontal ? 0 : i * h, w, h, `${i}`)),
      )
    return cuts.get(key)!
  },
  /** One of `count` pictures between which as much is clear as at the top and bottom together. */
  cut(texture: Texture, name: string, index: number, count: number) {
    const { x, y, width, height } = texture.trim ?? new Rectangle(0, 0, texture.width, texture.height)
    const gap = texture.height - height
    const each = (height - (count - 1) * gap) / count
    return part(texture, x, y + index * (each + gap), width, each, name)
  },
}
