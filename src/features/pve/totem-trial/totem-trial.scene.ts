import { drift } from '#cells/drift'
import { flames } from '#cells/shine'
import type { Box } from '#kit'
import { items } from '#samples'
import { type Layer, TotemFightEntryViewUI, TotemFightMainViewUI } from './totem-trial.layout'

const sparks = (host: Box) =>
  drift(host, { skin: 'weather_json.spark', count: 26, pace: [0.5, -3], sway: 22, size: [0.5, 1.3], area: [-120, 0, 960, 1300] })
const BOWL = ['totemFight_json.fire1', 'totemFight_json.fire2', 'totemFight_json.fire3'] as const
const buyable = "剩余可购买次数：<font color='#6dc9a4'>99</font>"
export const TotemFightEntryView = () => {
  const ui = new TotemFightEntryViewUI()
  sparks(ui.airBox)
  flames(ui.fireBox, BOWL, [360, 800, 1.7], [272, 780, 0.7], [448, 780, 0.7])
  ui.txtBuyTimes.text = buyable
  for (const [camp, title] of [
    [1, '魏国'],
    [2, '蜀国'],
    [3, '吴国'],
    [5, '神将'],
    [6, '魔将'],
  ] as const) {
    const pillar = ui[`build${camp}`]
    const isOpen = camp === 2 || camp === 3
    pillar.imgBuild.skin = `totemFight_json.totemFight_camp${camp}`
    pillar.iconCamp.skin = `totemFight_json.totemFight_campIcon${camp}`
    pillar.txtName.text = `${title}・阵营`
    pillar.txtDesc.text = isOpen ? '23:59:59后结束' : '周二、四、六、日开启'
    pillar.txtDesc.color = isOpen ? '#6dc9a4' : '#f76c6c'
    pillar.headBox.visible = pillar.imgRed.visible = isOpen
    pillar.iconCamp.visible = !isOpen
    pillar.imgHead.skin = camp === 2 ? 'item/head/guanyu.png' : 'item/head/zhouyu.png'
  }
  return ui
}
const NOW = 6
export const TotemFightMainView = () => {
  const ui = new TotemFightMainViewUI()
  sparks(ui.airBox)
  ui.imgFighter.skin = 'role/battleResult/guanyu.png'
  ui.txtDesc.text = '吴国武将在此伤害提高30%，受到伤害降低20%'
  ui.txtBuyTimes.text = buyable
  ui.list.dataSource = Array.from({ length: 12 }, (_, i): Layer => {
    const layerId = i + 1
    const state = layerId < NOW ? 2 : layerId > NOW ? 3 : 1
    return { layerId, camp: 2, state, power: '9999万', items: items.slice(2, 6), isFirst: state === 1, tap: () => {} }
  })
  ui.list.scrollTo(0, 129 * (NOW - 3))
  return ui
}
