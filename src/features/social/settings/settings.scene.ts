import { App } from '#base'
import { showFigure } from '#battle/scene/panel-figure'
import { iconOf } from '#cells/draw-item'
import { headOf } from '#cells/head-cell'
import { dressUp } from '#realm/tables/dressUp'
import { heroes, sampleRows } from '#samples'
import { ChangeHeadViewUI, ChangeTitleViewUI, SettingDressViewUI as Dress } from './dress-up.layout'
import { ActiveCodeViewUI as Code } from './gift-code.layout'
import { SettingViewUI as Settings } from './settings.layout'
import { join } from './tally'

sampleRows({ dressUp })
export const SettingViewUI = () => {
  const ui = new Settings()
  ui.btn2.selected = true
  ui.versionLb.text = '编号 1000001　版本 1.0.99'
  return ui
}

const TABS = ['头像', '主角皮肤', '武将形象', '活动头像', '称号', '头像框', '个人信息'] as const
const open = (tab: number) => {
  const ui = new Dress()
  ui.tabBtn.dataSource = TABS.map((name, i) => ({ name, red: i === 4 }))
  ui.tabBtn.selectedIndex = tab
  return ui
}
const faces = heroes.map(({ head }, i) => ({ head, isOwned: i < 9, isWorn: !i, red: i === 3, isShort: i === 5 }))
type Page = InstanceType<typeof ChangeHeadViewUI>
const wear = (page: Page, name: string, way: string, cost = false) => {
  page.txtName.text = name
  page.txtDesc.text = `获得方式：${way}`
  page.spendmc.visible = cost
  page.icon1.skin = iconOf(1026)
  page.onePrize.text = '99/100'
  if (cost) page.btnChange.label = '激 活'
}
export const ChangeHeadView = () => {
  const ui = open(0)
  const page = ui.mc.ac(new ChangeHeadViewUI())
  headOf(page.headItem).setDateByHead('guanyu', 0)
  wear(page, '关羽·武圣', '拥有该武将')
  page.list.dataSource = faces
  page.list.selectedIndex = 1
  return ui
}
export const FrameSkinView = () => {
  const ui = open(5)
  const page = ui.mc.ac(new ChangeHeadViewUI())
  const head = headOf(page.headItem)
  head.setDateByHead('liubei', 0)
  head.showFrame(302)
  wear(page, '赤焰框', '消耗道具解锁', true)
  page.txtAttr.text = '全体攻击 <font color="#2f7d55">+999999</font>'
  page.list.dataSource = [301, 302, 303].map((frame, i) => ({ head: 'liubei', frame, isOwned: i !== 1, isWorn: !i }))
  page.list.selectedIndex = 1
  return ui
}
export const ChangeSkinView = () => {
  const ui = open(1)
  const page = ui.mc.ac(new ChangeHeadViewUI())
  page.mirrorBox.visible = false
  showFigure(page.boxEntity, 'liubei_emperor', { size: 2.6 })
  wear(page, '汉中王', '官阶达到州牧')
  page.txtAttr.text = '全体生命 <font color="#2f7d55">+999999</font>'
  page.list.dataSource = faces.slice(0, 7)
  page.list.selectedIndex = 0
  return ui
}
export const ChangeTitleView = () => {
  const ui = open(4)
  const page = ui.mc.ac(new ChangeTitleViewUI())
  page.mirrorBox.visible = false
  page.titleItem.visible = true
  page.titleItem.imgTitle.skin = 'title/威震一方.png'
  showFigure(page.boxEntity, 'liubei', { size: 2.3 })
  wear(page as unknown as Page, '威震一方', '巅峰竞技场前三名')
  page.timeLb.text = '有效期：29天23时59分'
  page.txtAttr.text = '全体攻击 <font color="#2f7d55">+999999</font>'
  page.list.dataSource = ['威震一方', '初出茅庐', '天下无双', '镇国大元帅', '桃园结义', '国士无双', '万人之敌'].map((icon, i) => ({
    ...{ icon, isOwned: i < 3, isWorn: i === 1, red: i === 4 },
  }))
  page.list.selectedIndex = 0
  return ui
}

export const ActiveCodeViewUI = () => new Code()
export const GiftCodeFits = () => {
  const ui = new Code()
  ui.activacode.text = 'SANGUO2026VIP888'
  ui.showFont.visible = false
  App.timer.doOnce(200, () => ui.destroyed || join(ui))
  return ui
}
