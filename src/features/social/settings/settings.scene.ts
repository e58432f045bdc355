import { App } from '#base'
import { mvc } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { factors } from '#realm/tables/factors'
import { functionOpen } from '#realm/tables/functionOpen'
import { dressUp } from '#realm/tables/heroes/dressUp'
import { roleInfo } from '#realm/tables/heroes/roleInfo'
import { itemNew } from '#realm/tables/itemNew'
import '#realm/tables/social/settings'
import { heroes, sampleRows } from '#samples'
import { DB, PC } from '#state'
import './settings.module'
import * as views from './settings.views'
import { join } from './tally'

mvc.reg(...Object.values(views))
sampleRows({ attrName, dressUp, factors, functionOpen, itemNew, roleInfo })

const show = (name: 'SettingView' | 'ActiveCodeView' | 'SettingNameSexView') => () => {
  mvc.open(name)
  return mvc.getView(name)!.container!
}
export const SettingView = show('SettingView')
export const Provinces = () => {
  const ui = SettingView() as views.SettingView['ui']
  ui.provinceBox.tap()
  return ui
}
export const ActiveCodeView = show('ActiveCodeView')
export const SettingNameSexView = show('SettingNameSexView')
export const AnotherSex = () => {
  const ui = SettingNameSexView() as views.SettingNameSexView['ui']
  ui.tab.selectedIndex = 1
  return ui
}
export const GiftCodeFits = () => {
  const ui = ActiveCodeView() as views.ActiveCodeView['ui']
  ui.activacode.type('SANGUO2026VIP888')
  App.timer.doOnce(200, () => ui.destroyed || join(ui))
  return ui
}

const dress = (tab: number) => () => {
  const { roleDB, leadDB, playerInfo } = DB.ins
  DB.ins.functionIds.push(PC.TITLE, PC.LEADFASHION)
  Object.assign(playerInfo, { head: '201', sex: 1 })
  roleDB.checkHaveFighter = (tid) => heroes.slice(0, 9).some((hero) => hero.tid === tid)
  roleDB.newAddTidCache.add(202)
  const info = {
    official: 4,
    dailyRewardState: 1,
    equipId: 1,
    title: 202,
    wearHeadFrame: 302,
    wearInfo: 401,
    fashions: [1, 4, 5].map((key) => ({ key, value: key === 4 ? 259_000 : 0 })),
    dressUps: [101, 202, 203, 302, 401].map((key) => ({ key, value: key === 203 ? 2_591_999 : 0 })),
  }
  server.answer = () => info
  leadDB.setInfo(info)
  mvc.open('SettingDressView', tab)
  return mvc.getView('SettingDressView')!.container!
}
export const Heads = dress(0)
export const Dresses = dress(1)
export const HeroLooks = dress(2)
export const EventHeads = dress(3)
export const Titles = dress(4)
export const Frames = dress(5)
export const Cards = dress(6)
