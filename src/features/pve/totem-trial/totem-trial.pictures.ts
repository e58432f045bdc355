import { disc, type Entry, pictures } from '#framework/pictures'

const fire = (n: number) => ['fireBowl', 110, 120, { n }] as const
const pole = (camp: number) => ['totemPole', 210, 330, { camp }] as const

const CAMPS = [1, 2, 3, 5, 6] as const
const STATES = [1, 2, 3] as const
/** A length of the pillar: its camp, and whether it is to be woken, awake or asleep. */
const blocks = Object.fromEntries<Entry>(
  CAMPS.flatMap((camp) => STATES.map((state) => [`totemFight_json.block${camp}_${state}`, ['totemBlock', 160, 129, { camp, state }]])),
) as Record<`totemFight_json.block${(typeof CAMPS)[number]}_${(typeof STATES)[number]}`, Entry>

export const totemTrialPictures = pictures({
  'totemFight/bg/gorge.jpg': ['journey', 960, 1700, { of: 'embers' }],
  'totemFight_json.totemFight_camp1': pole(1),
  'totemFight_json.totemFight_camp2': pole(2),
  'totemFight_json.totemFight_camp3': pole(3),
  'totemFight_json.totemFight_camp5': pole(5),
  'totemFight_json.totemFight_camp6': pole(6),
  'totemFight_json.totemFight_campIcon*': (camp) => ['camp', 54, 54, { camp: Number(camp) }],
  ...blocks,
  'totemFight_json.fire1': fire(1),
  'totemFight_json.fire2': fire(2),
  'totemFight_json.fire3': fire(3),
  'totemFight_json.totemFight_num': ['numbers', 18 * 26, 44, { style: 'power' }],
  'totemFight_json.totemFight_fr': ['stamp', 44, 44, { text: '首' }],
  'totemFight_json.rank': disc('crown', 'people'),
  'totemFight_json.privilege': disc('gift', 'feast'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof totemTrialPictures, unknown> {}
}
