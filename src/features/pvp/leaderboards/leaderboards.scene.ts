import { showFigure } from '#battle/scene/panel-figure'
import { fill } from '#cells/feast'
import { Glory } from '#features/pvp/hub/glory'
import { items, player } from '#samples'
import { GD } from '#state/constants'
import { DB } from '#state/db'
import * as screens from './leaderboards.layout'

if (!DB.ins.targetLoadDB) Object.assign(DB.ins, { targetLoadDB: { getShowName: () => '[镇国大元帅]' } })
const HEADS = ['lvbu', 'zhuge', 'caocao', 'sunshangxiang', 'zhouyu', 'diaochan']
const tap = () => {}
const kinds = (labels: string) => labels.split(',').map((label, i) => ({ label, isRed: i === 1 }))
export const RankView = () => {
  const ui = new screens.RankViewUI()
  fill(ui.airBox, 'spark')
  ui.tabList.dataSource = kinds('个人,武将')
  ui.tabList.selectedIndex = 0
  ui.list.dataSource = (['战力榜', '等级榜', '军团榜', '通天塔', '演武榜'] as const).map((title, i) => ({
    ...{
      sort: (i + 1) as 1,
      title,
      head: HEADS[i]!,
      name: player,
      value: ['战力：99999.99亿', '等级：999级', '总战力：99999亿', '第9999层', '积分：99999'][i]!,
    },
    ...{ isRed: i === 1, tap },
  }))
  return ui
}
const win = () => {
  const ui = new screens.RankWinUI()
  ui.gloryBox.ac(new Glory({ x: 360, y: 130 }))
  ui.tabList.dataSource = kinds('战力,等级,军团,通天塔,演武')
  for (const [i, box] of [ui.role1, ui.role2, ui.role3].entries())
    showFigure(box, ['lvbu', 'zhuge', 'sunshangxiang'][i], { dir: i === 1 ? GD.ES : GD.SW, size: i ? 2 : 2.3 })
  for (const label of [ui.nameTxt1, ui.nameTxt2, ui.nameTxt3]) label.text = player
  for (const label of [ui.titleTxt1, ui.titleTxt2, ui.titleTxt3]) label.text = 'Lv.999[镇国大元帅]'
  for (const label of [ui.likeTxt1, ui.likeTxt2, ui.likeTxt3]) label.text = '9999'
  ui.like2.disabled = true
  ui.btnAward.redDot.visible = true
  return ui
}
export const RankWin = () => {
  const ui = win()
  ui.tabList.selectedIndex = 0
  ui.list.dataSource = Array.from({ length: 20 }, (_, i) => ({
    ...{
      rank: i + 1,
      playerId: 1_000_000 + i,
      playerName: player,
      playerHead: HEADS[i % 6]!,
      level: 999,
      score: 99999.99,
      str: '战力：#亿',
    },
  }))
  ui.rankLv.text = '我的排行：未上榜'
  ui.powerTxt.text = '战力：99999.99亿'
  return ui
}
export const RankWinLegions = () => {
  const ui = win()
  ui.tabList.selectedIndex = 2
  ui.listBox.visible = false
  ui.legionBox.visible = true
  ui.legionList.dataSource = Array.from({ length: 20 }, (_, i) => ({
    ...{ rank: i + 1, name: '桃园结义军团', leader: player, level: '99级', members: '30/30', power: '99999亿' },
  }))
  ui.legionRank.text = '未上榜'
  ui.legionName.text = '桃园结义军团'
  ui.legionLv.text = '99级'
  ui.legionNum.text = '30/30'
  ui.legionPower.text = '99999亿'
  return ui
}
export const RankAwardWin = () => {
  const ui = new screens.RankAwardWinUI()
  ui.list.dataSource = [0, 1, 2, 3, 4].map((i) => ({
    ...{ title: `全服首位战力达到${(i + 1) * 1000}万的玩家`, prize: items[i + 2]!, isClaimed: i === 4, claim: tap },
    first: i === 2 || i === 3 ? undefined : { head: HEADS[i]!, name: player },
  }))
  return ui
}
export const RankAwardFiveWin = () => {
  const ui = new screens.RankAwardFiveWinUI()
  ui.list.dataSource = HEADS.slice(0, 5).map((head, i) => ({ place: i + 1, head, name: player, time: '2026-12-24 23:59:59' }))
  return ui
}
