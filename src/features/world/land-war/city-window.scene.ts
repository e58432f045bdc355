import { headOf } from '#cells/head-cell'
import { cover } from '#cells/hero-stage'
import { flames } from '#cells/shine'
import { set } from '#set'
import { LandWarCampUI, LandWarCityViewUI, LandWarDescUI } from './city-window.layout'

const PLACES = [
  [16, 0],
  [490, 0],
  [253, 130],
] as const
const HOST = [
  ['caocao', '欧阳玉珠儿', 128.65],
  ['zhaoyun', '司马长风', 98.2],
  ['sunquan', '诸葛小明', 64.1],
] as const
export const LandWarCityView = () => {
  const ui = new LandWarCityViewUI()
  cover(ui.bgImg)
  ui.cityName.text = '洛阳 (60/60)'
  ui.occupyTime.text = '占领：127:59:59'
  ui.fightTime.text = '交战：00:29:59'
  const green = (text: string) => `<font color='#6dc9a4'>${text}</font>`
  const desc = new LandWarDescUI()
  desc.cityDesc.text = [
    '城池所属：[S1285 龙战于野]',
    `城池属性：该城池内驻防玩家${green('伤害减免:+10%')}`,
    `城池收益：占领城池后，每${green('10分钟')}获得${green('200铜钱')}`,
    `占领城池后，每${green('60分钟')}获得${green('5个5星随机碎片')}`,
  ].join('<br/>')
  ui.txtPanel.ac(desc)
  flames(ui.fireBox, ['landWar_json.fire0', 'landWar_json.fire1', 'landWar_json.fire2'], [50, 112])
  ui.warnBox.visible = true
  ui.warnTxt.text = '十面埋伏：伤害减免加成降低50%'
  for (const [i, [hero, playerName, power]] of HOST.entries()) {
    const one = ui.campBox.ac(set(new LandWarCampUI(), { x: PLACES[i]![0], y: PLACES[i]![1] }))
    one.nameLb.text = playerName
    one.powerLb.text = `战力${power}亿`
    headOf(one.head).setDateByHead(hero, 1)
  }
  return ui
}
