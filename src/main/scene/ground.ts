import { Display } from '#engine/display'
import { Picture, type Texture } from '#engine/picture'
import { resources } from '#engine/resources'
import { decode, retire } from '#engine/textures'
import type { Zip } from '#engine/zip'
import { page } from '#hosts/page'
import { GD } from '#state'

/** What a map's file says: its size, that of its pieces, and that of the tiles in which ways are measured. */
export interface MapData {
  width: number
  height: number
  mapPieceWidth: number
  mapPieceHeight: number
  mapGridWidth: number
  mapGridHeight: number
  tileWidth: number
  tileHeight: number
}
/** Where no map can be had, the heroes march over bare ground. */
const BARE: MapData = {
  width: 2400,
  height: 2000,
  mapPieceWidth: 2400,
  mapPieceHeight: 2000,
  mapGridWidth: 0,
  mapGridHeight: 0,
  tileWidth: 60,
  tileHeight: 60,
}

type Area = readonly [left: number, top: number, right: number, bottom: number]

/** The pictures of a pack, one after the other. */
export async function* unpack(url: string) {
  const pack = await resources.loadUrl<Zip>(url, 'zip')
  resources.release(url)
  for (const name of pack.names) yield [name, await decode(pack.bytes(name)!)] as const
}

const packOf = (name: string) => `${GD.Res_Map_Url}${name}.map`
/** A landscape in pieces. One pack brings them all; where memory is short, each comes when it is first seen. */
export class Ground extends Display {
  data = BARE
  private shown = ''
  private coming = Promise.resolve()
  private packed = new Map<string, Texture>()
  /** The part of the map on show. */
  private view: Area = [0, 0, 0, 0]
  private isComing = false
  private readonly pieces = new Map<string, Picture>()

  /** Settles once there is something to see. */
  load(name: string) {
    if (name !== this.shown) {
      this.shown = name
      this.isComing = true
      this.view = [0, 0, 0, 0] // the last one was another land's
      this.coming = this.bring(name)
    }
    return this.coming
  }
  private async bring(name: string) {
    const [about, pack] = [`${GD.Res_Map_Url}${name}/${name}.json`, packOf(name)]
    if (!page.isIphone) resources.loadUrl(pack, 'zip').catch(() => {}) // told below
    const data = await resources.loadUrl<MapData>(about, 'json').catch(() => BARE)
    resources.release(about)
    if (name !== this.shown || data === BARE) resources.release(pack)
    if (name !== this.shown) return // another one was asked for meanwhile
    this.clear()
    this.data = data
    const small = this.addChild(new Picture())
    small.resize(data.width, data.height)
    if (data === BARE)
      this.shown = '' // the next who comes here asks again
    else {
      small.show(`${GD.Res_Mini_Map}${name}.jpg`)
      if (!page.isIphone) await this.unpack(name).catch(console.error)
      if (name !== this.shown) return
    }
    this.isComing = false
    this.reveal(...this.view)
    if (this.packed.size) small.destroy()
  }
  private async unpack(name: string) {
    for await (const [one, texture] of unpack(packOf(name))) {
      if (name !== this.shown) return retire(texture)
      this.packed.set(one, texture)
    }
  }
  /** Shows the pieces that a part of the map needs. Until their pack has come, the small picture of the land stands for them. */
  reveal(...view: Area) {
    this.view = view
    if (this.isComing) return
    const [left, top, right, bottom] = view
    const { mapPieceWidth: w, mapPieceHeight: h, mapGridWidth, mapGridHeight } = this.data
    const [columns, rows] = [Math.floor(mapGridWidth / w), Math.floor(mapGridHeight / h)]
    for (let column = Math.max(0, Math.floor(left / w)); column < Math.min(columns, right / w); column++)
      for (let row = Math.max(0, Math.floor(top / h)); row < Math.min(rows, bottom / h); row++) {
        const name = `${this.shown}/${this.shown}_${row}_${column}.jpg`
        if (this.pieces.has(name)) continue
        const piece = this.addChild(new Picture())
        piece.position.set(column * w, row * h)
        piece.resize(w, h)
        const texture = this.packed.get(name)
        if (texture) piece.put(texture)
        else piece.show(GD.Res_Map_Url + name)
        this.pieces.set(name, piece)
      }
  }
  private clear() {
    for (const one of this.removeChildren()) one.destroy()
    this.pieces.clear()
    for (const texture of this.packed.values()) retire(texture)
    this.packed.clear()
  }
}
