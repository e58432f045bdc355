import { showFigure } from '#battle/scene/panel-figure'
import { iconOf } from '#cells/draw-item'
import { celebrate, float, swing } from '#cells/feast'
import { DAYS } from '#cells/feast.layout'
import { fighter } from '#realm/tables/fighter'
import { heroes, items } from '#samples'
import { GD } from '#state/constants'
import {
  SevenDaysBossViewUI,
  SevenDaysCeleMainViewUI,
  SevenDaysLoginWinUI,
  SevenDaysPassViewUI,
  SevenDaysPassWinUI,
  SevenDaysWishViewUI,
  STAGES,
} from './celebration.layout'

const PAGES = ['签到豪礼', '庆典任务', '兑换商店', '闯关夺宝', '年兽来袭', '许愿神树']
export const CelebrationHub = () => {
  const ui = new SevenDaysCeleMainViewUI()
  celebrate(ui, 'spark')
  for (const [i, page] of STAGES.entries()) {
    const lantern = ui[`item${page}`]
    lantern.funcIcon.skin = `sevenDaysCele_json.img_mainIcon_${page}`
    lantern.funcNameLb.text = [...PAGES[i]!].join('\n')
    lantern.redImg.visible = i % 3 === 0
    swing(lantern, i)
  }
  return ui
}
export const CelebrationDays = () => {
  const ui = new SevenDaysLoginWinUI()
  for (const day of DAYS) {
    const card = ui[`item${day}`]
    card.dayLb.text = `第${'一二三四五六七'[day - 1]}天`
    card.iconImg.skin = iconOf(items[day === 7 ? 0 : day]!.id)
    card.btnImg.visible = day !== 3
    card.getBg.visible = day === 3
    card.getBox.visible = day < 3
    card.tipLb.text = day < 3 ? '已领取' : day === 3 ? '领 取' : '时辰未到'
  }
  return ui
}
export const CelebrationStages = () => {
  const ui = new SevenDaysPassViewUI()
  celebrate(ui, 'leaf')
  for (const n of STAGES) {
    const stage = ui[`stage${n}`]
    const now = n === 3
    stage.lvLb.text = `第${'一二三四五六'[n - 1]}关`
    stage.bigImg.visible = stage.toImg.visible = now
    stage.smallImg.visible = !now
    stage.gotImg.visible = n < 3
    if (n >= 3) showFigure(stage.roleBox, fighter[heroes[n]!.tid]!.modelId, { dir: n % 2 ? GD.ES : GD.SW, size: now ? 1.5 : 1.2 })
    if (now) float(stage.toImg, 0, 8)
  }
  return ui
}
export const CelebrationStage = () => {
  const ui = new SevenDaysPassWinUI()
  ui.roleList.dataSource = items.slice(0, 6)
  ui.rewardList.dataSource = items.slice(4, 9)
  return ui
}
export const CelebrationBeast = () => {
  const ui = new SevenDaysBossViewUI()
  celebrate(ui, 'spark')
  float(ui.roleImg, 0, 6)
  ui.rewardList.dataSource = items.slice(2, 8)
  ui.redImg.visible = true
  return ui
}
export const CelebrationWishes = () => {
  const ui = new SevenDaysWishViewUI()
  celebrate(ui, 'leaf')
  for (const [i, n] of STAGES.entries()) {
    const tablet = ui[`glim${n}`]
    const isChosen = n < 5
    tablet.iconImg.skin = isChosen ? iconOf(items[n]!.id) : ''
    tablet.numLb.visible = tablet.changeBtn.visible = isChosen
    tablet.addBtn.visible = !isChosen
    swing(tablet, i)
  }
  return ui
}
