import { showFigure } from '#battle/scene/panel-figure'
import { drift } from '#cells/drift'
import { bob } from '#cells/lively'
import { type Road, Roads } from '#features/pve/land/roads'
import { Walker } from '#features/pve/land/walker'
import { items } from '#samples'
import { GD } from '#state/constants'
import { BRIDGE, ISLETS } from './islets'
import { MysteryFightViewUI, MysteryMainViewUI, MysteryMapUI } from './mystery-realm.layout'

const EVENTS = {
  shop: ['mystery_json.mystery_shop', '行脚商人'],
  hire: ['mystery_json.hire', '豪杰酒肆'],
  doll: ['mystery_json.doll', '替身纸偶'],
  camp: ['mystery_json.camp', '歇脚营地'],
  buff: ['mystery_json.buff', '锦囊妙计'],
} as const
/** Each step of a way, and where it may go on. */
const WAY = [1, 4, 6]
const OPEN = [8, 9]

export const MysteryMainView = () => {
  const ui = new MysteryMainViewUI()
  drift(
    ui.airBox,
    { skin: 'weather_json.cloud', count: 8, pace: [1.8, 0], size: [0.8, 2], alpha: 0.6 },
    { skin: 'weather_json.spark', count: 14, pace: [0.6, -1.4], sway: 20, size: [0.7, 1.4], area: [-120, 200, 960, 1200] },
  )
  const map = ui.stagePanel.ac(new MysteryMapUI())
  const ropes: Road[] = WAY.slice(1).map((to, i) => ({ from: ISLETS[WAY[i]!]!, to: ISLETS[to]!, state: 'gone' }))
  for (const to of OPEN) ropes.push({ from: ISLETS[6]!, to: ISLETS[to]!, state: 'open' })
  for (const [from, to] of [
    [8, 11],
    [8, 12],
    [9, 12],
    [10, 12],
  ] as const)
    ropes.push({ from: ISLETS[from]!, to: ISLETS[to]!, state: 'far' })
  const bridges = map.ropeBox.ac(new Roads(BRIDGE))
  bridges.show(ropes)
  const kinds = Object.values(EVENTS)
  for (let n = 1; n < ISLETS.length; n++) {
    const item = map[`item${n}`]!
    const isNear = OPEN.includes(n) || n === 11 || n === 12
    const isPast = WAY.includes(n)
    item.imgStage0.visible = !isNear && !isPast
    item.boxCotent.visible = isNear || isPast
    item.boxPower.visible = item.imgArrow.visible = false
    if (!isNear) continue
    item.imgBorder.visible = item.txtName.visible = true
    if (n === 8 || n === 12) {
      item.boxEntity.visible = item.boxPower.visible = true
      showFigure(item.boxEntity, n === 8 ? 'rebel2' : 'zhangjiao', { dir: GD.SW, size: 0.95 })
      item.txtName.text = n === 8 ? '黄巾力士' : '大贤良师'
      item.txtPower.text = '9999万'
    } else {
      const [skin, label] = kinds[n % kinds.length]!
      item.icon.visible = true
      item.icon.skin = skin
      item.txtName.text = label
    }
    if (OPEN.includes(n)) {
      item.iconStage.skin = 'mystery_json.mystery_stage2'
      item.imgArrow.visible = true
    }
  }
  bob(OPEN.map((n) => map[`item${n}`]!.imgArrow))
  map.stageMaxItem.visible = map.boxEff1.visible = map.boxEff2.visible = false
  const [x, y] = ISLETS[6]!
  map.headIconBox.ac(new Walker('liubei', 0.95)).stand([x, y + 6])
  ui.stagePanel.scrollTo(0, 900)
  ui.txtTime.text = '重置倒计时：6天23:59:59'
  for (const [i, mark] of [ui.barItem1, ui.barItem2, ui.barItem3].entries()) {
    mark.txtLayer.text = `${(i + 1) * 9}层`
    if (!i) mark.imgBg.skin = 'mystery_json.mystery_yuan1'
  }
  ui.imgBar.width = 150
  return ui
}
export const MysteryFightView = () => {
  const ui = new MysteryFightViewUI()
  const foes = ['', 'rebel1', '', 'rebel2', 'zhangjiao', 'rebel4', 'rebel3', '', 'rebel1']
  ui.listFighter.dataSource = foes.map((picture) => ({ picture, name: '黄巾力士', level: 999 }))
  ui.listReward.dataSource = items.slice(2, 7)
  return ui
}
