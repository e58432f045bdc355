import { expect, test, vi } from 'vitest'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { DB, setTabDatas } from '#state'
import '#features/heroes/roster/role.module'
import './tactics.module'

test('a raised tactic shows its new grade, also if only the reply tells of it', () => {
  setTabDatas({ treasureSkill: { 11: { type: 1, next: 12, linkId: [] }, 12: { type: 2, linkId: [] } } })
  server.push('PARTNER_UPDATE_LIST', { partnerInfos: [{ pid: 7, tid: 201, treasureSkills: [{ key: 2, value: 11 }] }] })
  server.answer = (_, [pid]) => ({ pid })
  const open = vi.spyOn(mvc, 'open').mockReturnValue()
  ModuleMgr.zhanFaModule.requestLvlUp(7, 2)
  expect(DB.ins.zhanFaDB.getSlotInfo(DB.ins.roleDB.getFighterInfo(7)!, 2)).toBe(12)
  expect(open).toHaveBeenCalledWith('ZhanFaActiveView', { skill: 12 })
})
