// Landscapes too large for one file: cut into pieces, which a pack holds together.
import { zipSync } from 'fflate'
import { type Canvas, layer } from '../../art/kit'
import { rng } from '../../art/random'
import { SCENE } from '../../art/scene'
import type { Files } from '.'

const jpg = (picture: Canvas) => picture.toBuffer('image/jpeg', 82)
const cut = (whole: Canvas, x: number, y: number, w: number, h: number) => jpg(layer(w, h, (pen) => pen.drawImage(whole, -x, -y)))

const PIECE = 512
const [COLUMNS, ROWS] = [4, 4]
const TILE = 32
/** A scene: what the client must know of it, its pieces by row and column, and a small picture to show meanwhile. */
export const scene = (name: string): Files => {
  const size = { width: COLUMNS * PIECE, height: ROWS * PIECE }
  const whole = SCENE.battlefield(size.width, size.height, { seed: name, mood: rng(name).pick(['dawn', 'dusk'] as const), horizon: 0.2 })
  const pieces: Files = {}
  for (let row = 0; row < ROWS; row++)
    for (let column = 0; column < COLUMNS; column++) pieces[`_${row}_${column}.jpg`] = cut(whole, column * PIECE, row * PIECE, PIECE, PIECE)
  const about = {
    ...size,
    mapPieceWidth: PIECE,
    mapPieceHeight: PIECE,
    mapGridWidth: size.width,
    mapGridHeight: size.height,
    tileWidth: TILE,
    tileHeight: TILE,
  }
  const small = layer(size.width / 8, size.height / 8, (pen) => pen.drawImage(whole, 0, 0, size.width / 8, size.height / 8))
  return {
    ...pieces,
    '.json': Buffer.from(JSON.stringify(about)),
    '.jpg': jpg(small),
    '.map': Buffer.from(
      zipSync(Object.fromEntries(Object.entries(pieces).map(([end, bytes]) => [`${name}/${name}${end}`, bytes])), { level: 0 }),
    ),
  }
}

const CITY = { width: 946, height: 1284 }
/** The main city's background in its four quarters. */
export const city = (): Files => {
  const whole = SCENE.city(CITY.width, CITY.height, { seed: 'xuchang' })
  const [w, h] = [CITY.width / 2, CITY.height / 2]
  const quarters = [0, 1, 2, 3].map((i) => [`bg_${i + 1}.jpg`, cut(whole, (i % 2) * w, Math.floor(i / 2) * h, w, h)] as const)
  return { '.map': Buffer.from(zipSync(Object.fromEntries(quarters), { level: 0 })) }
}
