import type { getBuffNew } from '#battle/battle.tables'
import { BUFF } from '../../fights/skills'
import { table } from '../rows'

const HELPS = 2
const HARMS = 3
const FIRST_EFFECT = 9000
const buff = (id: number, name: string, icon: string, typeShow: number, des: string, clip = '') => {
  return [id, { name, des, icon, typeShow, efxpos: 1, flow: name, efx: clip ? FIRST_EFFECT + id : 0, clip }] as const
}
/** `clip`: what burns or shines on its bearer as long as he has it. */
export const buffNew = table<typeof getBuffNew, 'clip'>()(
  Object.fromEntries([
    buff(BUFF.morale, '士气', 'wind-勇', HELPS, '攻击提升10%'),
    buff(BUFF.burn, '灼烧', 'fire-灼', HARMS, '每回合受到火焰伤害，最多叠加3层', 'burn-fire'),
    buff(BUFF.stun, '眩晕', 'thunder-晕', HARMS, '无法行动', 'stun-thunder'),
    buff(BUFF.shield, '护盾', 'water-盾', HELPS, '先于生命承受伤害', 'guard-water'),
    buff(BUFF.rage, '狂怒', 'blood-怒', HELPS, '每层攻击提升20%', 'might-blood'),
    buff(BUFF.unbowed, '无双', 'steel-傲', HELPS, '不受减益状态影响'),
    buff(BUFF.banner, '战旗', 'blood-旗', HELPS, '战旗高扬，每品使攻击提升2%', 'banner-blood'),
    buff(BUFF.deputy, '副将', 'earth-副', HELPS, '副将相随，其技能生效'),
  ]),
)
