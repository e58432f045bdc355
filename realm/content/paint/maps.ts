// Landscapes too large for one file: cut into pieces, which a pack holds together.
import { zipSync } from 'fflate'
import { type Canvas, layer } from '../../art/kit'
import { LAND } from '../../art/land'
import type { Files } from '.'

const jpg = (picture: Canvas) => picture.toBuffer('image/jpeg', 82)
const cut = (whole: Canvas, x: number, y: number, w: number, h: number) => jpg(layer(w, h, (pen) => pen.drawImage(whole, -x, -y)))

/** Measured in the points in which figures walk, and painted in those that the screen shows. */
const LANDSCAPE = { width: 2400, height: 2000 }
const SHOWN = 0.8
const COLUMNS = 4
const ROWS = 4
const TILE = 60
/** On a slow line the player looks at the small picture for seconds. */
const SMALLER = 5
/** A scene: what the client must know of it, its pieces by row and column, and a small picture to show meanwhile. */
export const scene = (name: string): Files => {
  const { width, height } = LANDSCAPE
  const [w, h] = [(width / COLUMNS) * SHOWN, (height / ROWS) * SHOWN]
  const whole = LAND.land(width * SHOWN, height * SHOWN, { seed: name, mood: name === 'BT102' ? 'dusk' : 'dawn' })
  const pieces: Files = {}
  for (let row = 0; row < ROWS; row++)
    for (let column = 0; column < COLUMNS; column++) pieces[`_${row}_${column}.jpg`] = cut(whole, column * w, row * h, w, h)
  const about = {
    ...LANDSCAPE,
    mapPieceWidth: width / COLUMNS,
    mapPieceHeight: height / ROWS,
    mapGridWidth: width,
    mapGridHeight: height,
    tileWidth: TILE,
    tileHeight: TILE,
  }
  const small = layer(width / SMALLER, height / SMALLER, (pen) => {
    pen.imageSmoothingQuality = 'high' // else thin lines become dots
    pen.drawImage(whole, 0, 0, width / SMALLER, height / SMALLER)
  })
  return {
    ...pieces,
    '.json': Buffer.from(JSON.stringify(about)),
    '.jpg': jpg(small),
    '.map': Buffer.from(
      zipSync(Object.fromEntries(Object.entries(pieces).map(([end, bytes]) => [`${name}/${name}${end}`, bytes])), { level: 0 }),
    ),
  }
}
