import type { Air } from '#cells/air.layout'

interface Theme {
  title: string
  /** Its ground, what is in the air, and its colours. */
  season: string
  air: Air
  color: string
  snow?: boolean
  /** What the entries stand in. */
  entry: 'feastBoat' | 'feastStall'
  /** Their upper left corners on the stage, in their order. */
  spots: readonly (readonly [x: number, y: number])[]
  /** A stage of its road, and the one to be fought. */
  stages: readonly [string, string]
}
/** By the type of an activity in the tables. A further feast is an entry here. */
const THEMES: Record<number, Theme> = {
  1: {
    title: '端午龙舟',
    season: 'boats',
    air: 'petal',
    color: '#b9301f',
    entry: 'feastBoat',
    spots: [
      [530, 299],
      [295, 373],
      [34, 395],
      [427, 688],
      [164, 658],
    ],
    stages: ['subjectAct_json.subjectAct_img18', 'subjectAct_json.subjectAct_img19'],
  },
  2: {
    title: '瑞雪迎春',
    season: 'snow',
    air: 'snow',
    color: '#a82a3a',
    snow: true,
    entry: 'feastStall',
    spots: [
      [325, 286],
      [520, 506],
      [53, 413],
      [132, 665],
      [382, 759],
    ],
    stages: ['subjectAct_json.subjectAct_img30', 'subjectAct_json.subjectAct_img31'],
  },
}
export const themeOf = (type: string | number) => THEMES[Number(type)] ?? THEMES[1]!
