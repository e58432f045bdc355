import { showFigure } from '#battle/scene/panel-figure'
import { celebrate } from '#cells/feast'
import { headOf } from '#cells/head-cell'
import { fighter } from '#realm/tables/fighter'
import { heroes, items, player } from '#samples'
import { set } from '#set'
import { GD } from '#state/constants'
import { race } from './race'
import { ActRankMainViewUI, ActRankWinUI } from './ranking-race.layout'

const KINDS = [
  [5, '战力冲榜'],
  [2, '充值冲榜'],
  [10, '神器战力'],
  [101, '充值排行'],
  [0, '竞赛预告'],
] as const
const draw = (head: Parameters<typeof headOf>[0]) => headOf(head).setDateByHead('liubei', 0, 0, 0.5)
const show = (at: number) => {
  const ui = new ActRankMainViewUI()
  ui.typeList.dataSource = KINDS.map(([, name], i) => ({ name, red: i === 1 }))
  ui.typeList.selectedIndex = at
  ui.img_banner.skin = `actRank/bg/img_banner${KINDS[at]![0]}.png`
  ui.list.dataSource = Array.from({ length: 12 }, (_, i) => ({
    ...{ rank: i + 1, value: i === 4 ? '战力达到1234.56亿' : '战力:1234.56亿', items: items.slice(i, i + 5) },
    ...(i !== 4 && { name: player, level: 999, draw }),
  }))
  ui.RankImg.visible = false
  ui.rankTxt.text = '未上榜'
  ui.rewardList.dataSource = items.slice(3, 8)
  draw(ui.myItem)
  return ui
}
export const RankingRace = () => {
  const ui = show(0)
  set(ui.timeLab2.parent!, { visible: false })
  celebrate({ imgBg: ui.bg, airBox: ui.airBox }, 'leaf')
  race(ui.track)
  return ui
}
export const RankingFirst = () => {
  const ui = show(3)
  ui.bg.skin = 'actRank/bg/actRank_bg4.png'
  celebrate({ imgBg: ui.bg, airBox: ui.airBox }, 'spark')
  ui.topThreeBox.visible = true
  set(ui.desLb.parent!, { visible: false })
  set(ui.timeLab.parent!, { visible: false })
  ui.timeLab2.text = '1分钟刷新一次排名。剩余时间：29天23时59分'
  for (const n of [0, 1, 2] as const) {
    const one = ui[`item${n}`]
    one.rankImg.skin = `actRank_json.actRank_img${n + 1}`
    one.nameLab.text = player
    one.lvLab.text = 'Lv.999 <font color="#f88e32">[天下无敌]</font>'
    showFigure(one.bonesBox, fighter[heroes[n]!.tid]!.modelId, { dir: GD.ES, size: 1.5 })
  }
  return ui
}
export const RankingHerald = () => {
  const ui = show(4)
  celebrate({ imgBg: ui.bg, airBox: ui.airBox }, 'leaf')
  set(ui.img_banner, { skin: 'actRank/bg/img_banner0.png' })
  set(ui.timeLab2.parent!, { visible: false })
  ui.rankBox.visible = ui.myBox.visible = ui.track.visible = false
  set(ui.heraldList, { visible: true, dataSource: [2, 5, 10, 101].map((kind) => ({ kind, time: '开启倒计时：29天23时', tap: () => {} })) })
  return ui
}
export const RankingRewards = () => {
  const ui = new ActRankWinUI()
  ui.list.dataSource = [1, 2, 3, 4, 11, 51].map((from, i) => ({
    rank: [from, from < 5 ? from : from + 39],
    need: '战力:1234.56亿',
    items: items.slice(i, i + 5),
  }))
  return ui
}
