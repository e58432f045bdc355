import { showFigure } from '#battle/scene/panel-figure'
import { drawHero } from '#cells/cards'
import { iconOf } from '#cells/draw-item'
import { celebrate, float } from '#cells/feast'
import { DAYS } from '#cells/feast.layout'
import { FighterCampView } from '#cells/sift'
import type { Component } from '#kit'
import { fighter } from '#realm/tables/fighter'
import { skillNew } from '#realm/tables/skillNew'
import { heroes, items, sampleRows } from '#samples'
import { set } from '#set'
import { GD } from '#state/constants'
import { drawDay, FighterActStarMainViewUI, FighterActStarZengLiPageUI } from './hero-event.layout'
import { FighterActStarGiftPageUI } from './star-plan.layout'
import { FighterWuSunViewUI, FighterZhiHuanGiftViewUI, FighterZhiHuanMuBiaoViewUI, FighterZuHeTryPageUI } from './trial.layout'

sampleRows({ skillNew })
const PAGES = ['武将试用', '心愿招募', '武将试炼', '超值商城', '升星计划', '超值战令', '登录赠礼']
const within = (selectedIndex: number, page: Component) => {
  const ui = new FighterActStarMainViewUI()
  ui.contentBox.addChild(page)
  const dataSource = PAGES.map((name, i) => ({
    name,
    red: i % 3 === 0,
  }))
  set(ui.tabList, { dataSource, selectedIndex })
  return ui
}
export const HeroTrial = () => {
  const ui = new FighterZuHeTryPageUI()
  celebrate(ui, 'leaf')
  ui.skillList.dataSource = Object.keys(skillNew)
    .slice(0, 5)
    .map((id) => ({ data: [{ id: Number(id), type: 0, lv: 1 }] as never, id: 201, lv: 1 }))
  return within(0, ui)
}
export const LoginPresents = () => {
  const ui = new FighterActStarZengLiPageUI()
  celebrate(ui, 'petal')
  for (const days of DAYS)
    drawDay(ui[`item${days}`], { days, stage: days < 3 ? 2 : days === 3 ? 1 : 0, itemInfo: items[days === 7 ? 0 : days]! })
  float(ui.item3, 0, 6)
  return within(6, ui)
}
const plan = (isOpen: boolean) => () => {
  const ui = new FighterActStarGiftPageUI()
  celebrate(ui, 'spark')
  ui.roleItem.visible = isOpen
  ui.roleImg.visible = !isOpen
  ui.okBtn.visible = false
  drawHero(ui.roleItem, { ...heroes[0]!, level: 999 })
  ui.list.dataSource = [6, 7, 8, 9, 10, 11].map((star, i) => ({
    ...{ star, isOpen, free: items[i + 2]!, items: items.slice(i, i + 5), limit: '限购99/99' },
    ...{ state: i ? (i === 4 ? 'done' : 'buy') : 'take', label: i ? '¥648' : '领 取', tap: () => {} },
  })) as never
  return within(4, ui)
}
export const StarPlan = plan(true)
export const StarPlanOpen = plan(false)

const picks = (n: number) => heroes.slice(0, n).map((hero, i) => ({ hero, selected: i === 1, tap: () => {} }))
export const Exchange = () => {
  const ui = new FighterWuSunViewUI()
  ui.campBox.ac(set(new FighterCampView(13), { x: 0, y: 0 }))
  showFigure(ui.roleBox1, fighter[201]!.modelId, { dir: GD.ES, size: 1.5 })
  showFigure(ui.roleBox2, fighter[301]!.modelId, { dir: GD.SW, size: 1.5 })
  set(ui.addBox, { visible: false })
  ui.list.dataSource = picks(10)
  set(ui.costImg, { skin: iconOf(1012) })
  return ui
}
export const ExchangeFor = () => {
  const ui = new FighterZhiHuanMuBiaoViewUI()
  ui.list.dataSource = picks(15)
  return ui
}
export const ExchangePack = () => {
  const ui = new FighterZhiHuanGiftViewUI()
  ui.list.dataSource = items.slice(0, 6)
  return ui
}
