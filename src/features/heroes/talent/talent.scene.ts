import type { HeroRecord } from '#features/heroes/roster/fighter-info'
import { RoleDB } from '#features/heroes/roster/roster.store'
import { mvc } from '#mvc'
import type { Views } from '#names'
import { fighter } from '#realm/tables/fighter'
import { fighterMifa } from '#realm/tables/heroes/fighterMifa'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './talent.module'
import * as views from './talent.views'

mvc.reg(...Object.values(views))
const GUANYU = 201
const FIRST = 101
const SECOND = 111
const row = (id: number) => ({
  ...fighterMifa[id]!,
  name: '威震华夏',
  lv: Object.fromEntries(
    Object.entries(fighterMifa[id]!.lv).map(([level, one]) => [
      level,
      { ...one, desc: '受到致命伤害时，恢复全体友军百分之九十九的生命，每场战斗最多触发三次' },
    ]),
  ),
})
sampleRows({ fighter, fighterMifa: Object.fromEntries(Object.keys(fighterMifa).map((id) => [id, row(Number(id))])) })
const PID = 1
const record = { pid: PID, tid: GUANYU, stars: 7, mifa: [{ key: 4, value: FIRST, valueStr: '3' }] } as unknown as HeroRecord
const roleDB = new RoleDB()
roleDB.addFighter([record])
const info = roleDB.getFighterInfo(PID)!

const show =
  <N extends keyof Views & `Talent${string}`>(name: N, param: Views[N]) =>
  () => {
    Object.assign(DB.ins, { roleDB })
    mvc.open(name as 'TalentMainView', param as typeof info)
    return mvc.getView(name)!.container!
  }
export const TalentMainView = show('TalentMainView', info)
export const TalentUnlockView = show('TalentUnlockView', { info, ids: [111, 112, 113], index: 1, star: 6 })
export const TalentActiveView = show('TalentActiveView', { info, id: SECOND, star: 6 })
export const TalentLevelupView = show('TalentLevelupView', { info, id: FIRST, star: 4 })
export const TalentChangeView = show('TalentChangeView', { info, id: 102, star: 4, level: 3 })
export const TalentTipsView = show('TalentTipsView', FIRST)
