import { victory } from '#battle/result/result.layout'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { box, image, line, name, series, text, use } from '#layout'
import '#features/pvp/hub/hub.pictures'

/** Two have met on the mountain: what has become of their places. */
export const CrazyChampionResultViefwUI = victory(238, {
  sidesBox: box({ y: 42, w: 680, h: 194 }, [
    image('arena_json.duel', { y: 20, w: 72, h: 72 }),
    series('headCell', [0, 1], (i) => use(HeadItemCell2UI, { x: i ? 454 : 116, y: 0 })),
    series('playerNam', [0, 1], (i) => name('', { x: i ? 370 : 32, y: 112, w: 278, size: 25 })),
    ...([0, 1] as const).map((i) =>
      line({ x: i ? 359 : 21, y: 146, w: 300, h: 38, gap: 5 }, [
        series('rankLabel', [i], () => text('', { size: 24, isHtml: true })),
        series('arrow', [i], () => image('arena_json.up')),
      ]),
    ),
  ]),
})
