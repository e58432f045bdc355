/*
 * Sets up the showcase of recommended heroes: its opening level, its icon, its activity row and
 * one row for each hero shown. The rows point to the activity through the shared ACTIVITY number.
 */
import type { getFighterPush } from '#features/heroes/hero-push/hero-push.tables'
import { PC } from '#state/function-ids'
import { activityControl } from '../activityControl'
import { fighter } from '../fighter'
import { functionIcon, icon, MORE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { HALL } from '../recruit/recruit'
import { extend, table } from '../rows'
import { PLACE } from '../system'

const NAME = '名将推荐'
const ACTIVITY = 901
extend(functionOpen, { [PC.FIGHTERPUSH]: { name: NAME, playerLv: 5 } })
extend(functionIcon, { [PC.FIGHTERPUSH]: icon(PC.FIGHTERPUSH, MORE, 5, 0, ['名将', 'crown-war']) })
extend(activityControl, {
  [ACTIVITY]: {
    mainId: 1,
    funcId: PC.FIGHTERPUSH,
    openType: 1,
    openTime: '1',
    closeTime: '365',
    name: NAME,
    desc: '名将风采，抢先一睹',
    icon: '',
    banner: '',
  },
})
/**
 * The pictures are named after the hero's modelId, so the hero must exist in fighter. The jump
 * leads to HALL at the recruiting place.
 */
const push = (hero: number) => {
  const { modelId } = fighter[hero]!
  return { activityId: ACTIVITY, tagIcon: `head_${modelId}`, banner: `banner_${modelId}`, jump: [PLACE.recruit, HALL] }
}
/** By the hero who is shown. */
export const fighterPush = table<typeof getFighterPush>()({ 401: push(401), 201: push(201), 302: push(302) })
