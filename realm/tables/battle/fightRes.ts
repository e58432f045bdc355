import type { getFightRes } from '#battle/battle.tables'
import { allSkills, DEPUTY_CLIP } from '../../fights/skills'
import { fighter } from '../fighter'
import { table } from '../rows'
import { buffNew } from './buffNew'

// A blow stands still where it lands: half of its weight lies in these times.
const LIGHT = { axisY: 12, startTime: 50, waitTime: 190, backTime: 360 }
const HEAVY = { axisY: 26, startTime: 50, waitTime: 340, backTime: 520 }
const NUDGE = { num: 1, delayTime: 0, time: 60, axisX: 5, axisY: 6, startTime: 18, waitTime: 18, backTime: 40 }
const QUAKE = { num: 3, delayTime: 0, time: 90, axisX: 9, axisY: 12, startTime: 18, waitTime: 20, backTime: 40 }
const UNDER_HEAD = 900
const UNDER_BODY = 700

interface Blow {
  delayTime: number
  heavy?: boolean
  portions?: number
  time?: number
  flySpeed?: number
  /** Its middle lies on the breast, not its foot on the ground. */
  floats?: boolean
  sound?: string
}
/** By the stroke that a clip is painted with, which is the first part of its name. */
const strokes: Record<string, Blow> = {
  cut: { delayTime: 300, floats: true },
  star: { delayTime: 340, heavy: true, floats: true },
  sweep: { floats: true, delayTime: 560, heavy: true, portions: 3, time: 110 },
  lance: { delayTime: 300, floats: true },
  arrow: { delayTime: 0, flySpeed: 2200 },
  pike: { delayTime: 500, heavy: true, flySpeed: 1900 },
  blaze: { delayTime: 600, heavy: true, portions: 2, time: 160, sound: 'fire' },
  bolt: { delayTime: 460, heavy: true, sound: 'thunder' },
  blade: { delayTime: 620, heavy: true },
  balm: { delayTime: 560 },
  gather: { delayTime: 460 },
  slam: { delayTime: 460, heavy: true },
  shield: { delayTime: 460 },
}
const BREAST = -75
/** What flies, flies from breast to breast. */
const offsets = (floats = false) =>
  [1, 2].flatMap((location) => [
    { location, axisX: 0, axisY: floats ? BREAST : 0 },
    ...[1, 2].map((flight) => ({ location, flight, axisX: 0, axisY: BREAST })),
  ])
const base = { waitingTime: 0, frameRate: 24, scal: 1, image: 1, layer: UNDER_HEAD }
const clipOf = (name: string) => {
  const { delayTime, heavy, portions = 1, time = 0, flySpeed, floats, sound } = strokes[name.split('-')[0]!]!
  return {
    ...base,
    delayTime,
    flySpeed,
    posOffset: offsets(floats),
    dmgNum: [{ num: portions, delayTime: 0, time, proportion: 10_000, type: 0 }],
    feedback: [heavy ? HEAVY : LIGHT],
    shake: [heavy ? QUAKE : NUDGE],
    sound,
  }
}
const clips = [DEPUTY_CLIP, ...allSkills.flatMap(({ look }) => [look.clip, look.lands ?? look.clip])].map(
  (name) => [name, clipOf(name)] as const,
)
/** What lasts on a figure, by the first part of its clip's name too. `behind`: so far at its back. */
const states: Record<string, { layer: number; above?: number; behind?: number; scal?: number }> = {
  burn: { layer: UNDER_BODY },
  guard: { layer: UNDER_BODY },
  might: { layer: UNDER_BODY },
  banner: { layer: UNDER_BODY, behind: 54, scal: 0.6 }, // whole armies carry them: no life may lie on them, nor anybody beneath
  stun: { layer: UNDER_HEAD, above: 145 },
}
const buffs = Object.values(buffNew)
  .filter(({ clip }) => clip)
  .map(({ clip }) => {
    const { layer, above = 0, behind = 0, scal = 1 } = states[clip.split('-')[0]!]!
    const posOffset = [1, 2].map((location) => ({ location, axisX: location === 2 ? behind : -behind, axisY: -above }))
    return [clip, { ...base, frameRate: 10, layer, scal, posOffset, delayTime: 0, isLoop: 1 }] as const
  })
/** Figures, whose row tells when their blow lands. */
const models = Object.values(fighter).map(({ modelId }) => [modelId, { delayTime: 400 }] as const)
export const fightRes = table<typeof getFightRes>()({
  ...Object.fromEntries(clips),
  ...Object.fromEntries(buffs),
  ...Object.fromEntries(models),
})
