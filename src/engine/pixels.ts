import { BufferImageSource, Sprite, Texture } from 'pixi.js'
import { Display } from './display'

/** A picture whose points code sets itself: red, green, blue and opacity, each colour already weakened by it. Drawn larger, they melt into each other. */
export class Pixels extends Display {
  readonly data: Uint8Array
  readonly #source: BufferImageSource
  readonly #sprite: Sprite
  constructor(
    readonly across: number,
    readonly down: number,
  ) {
    super()
    this.data = new Uint8Array(across * down * 4)
    this.#source = new BufferImageSource({ resource: this.data, width: across, height: down, alphaMode: 'premultiplied-alpha' })
    this.#sprite = this.addUnder(new Sprite(new Texture({ source: this.#source })))
    this.touch = 'none'
  }
  override refresh() {
    this.#sprite.setSize(this.width, this.height)
  }
  /** Shows what has been set since. */
  update() {
    this.#source.update()
  }
  override destroy() {
    if (this.destroyed) return
    super.destroy()
    this.#source.destroy()
  }
}
