import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import type { Preview } from '#features/recruit/card-table/card-table.views'
import { ModuleMgr, mvc, View } from '#mvc'
import { server } from '#net/fake'
import { confirm, said } from '#said'
import { DB, PC, setTabDatas } from '#state'
import './re-roll.module'

const ten = [{ type: 4, id: 201, num: 1, extra: 5 }]
const round = { round: 1, recruitTimes: 0, state: 0, saves: [] as { rewards: typeof ten }[], last: [] as typeof ten }
setTabDatas({ crazyRecruit: { 1: { times: 10, saves: 1 } } })
Object.assign(DB.ins, { playerInfo: { level: 30 } })
DB.ins.functionIds.push(PC.CRAZY_RECRUIT)
server.answer = (sender, [, place]) => {
  if (sender.endsWith('Start')) return { round: 1, recruitTimes: ++round.recruitTimes, rewards: ten }
  if (sender.endsWith('Save')) round.saves[Math.max(0, Number(place))] = { rewards: ten }
  if (sender.endsWith('GetInfo')) return { roundInfoList: [structuredClone(round)] }
  return {}
}

let preview: Preview
class RecruitPreview extends View<Preview> {
  static NAME = 'RecruitPreview'
  override onOpen(param: Preview) {
    preview = param
  }
}
mvc.reg(RecruitPreview)
const choices = () => preview.foot(() => {}).choices
const labels = () => choices().map(({ label }) => label)

test('what is drawn is kept, replaces what was kept, or is the last to choose from', () => {
  const { crazyRecruitModule: module } = ModuleMgr
  const draw = () => {
    pass(200)
    module.readyRequestRecruitStart(1)
  }
  module.takeServer()
  draw()
  expect(said.at(-1)).toContain('当前还未保存结果')
  expect(server.asked.at(-1)).toContain('GetInfo')
  confirm()
  expect(labels()).toEqual(['暂时离开', '保存结果', '再抽十次'])
  choices()[1]!.tap()
  confirm()
  expect(said.at(-1)).toBe('保存成功')
  draw() // asks no more
  expect(labels()).toEqual(['暂时离开', '替换', '再抽十次'])

  Object.assign(round, { recruitTimes: 9, saves: [] })
  module.requestInfo()
  draw()
  expect(labels()).toEqual(['暂时离开', '领 取'])
  preview.rested!()
  expect(said.at(-1)).toContain('是否确认领取')
  choices()[1]!.tap()
  confirm()
  expect(server.asked).toContain('crazyrecruit_CrazyRecruitObtain 1 -1')
})

test('a draw whose answer was lost with the line shows itself afterwards; one that was taken home can’t be chosen again', () => {
  const { crazyRecruitModule: module } = ModuleMgr
  Object.assign(round, { recruitTimes: 4, saves: [{ rewards: ten }], last: ten })
  module.requestInfo()
  const before = preview
  module.requestInfo()
  expect(preview).toBe(before)
  round.last = [{ ...ten[0]!, id: 202 }]
  module.requestInfo()
  expect(preview.rewards).toEqual(round.last)
  const close = vi.spyOn(mvc, 'closeView')
  round.state = 1
  module.requestInfo()
  expect(close).toHaveBeenCalledWith('RecruitPreview')
})
