import { showFigure } from '#battle/scene/panel-figure'
import { Smoke } from '#cells/drift'
import { headOf } from '#cells/head-cell'
import { Glory } from '#features/pvp/hub/glory'
import { heroes, items, player } from '#samples'
import { GD } from '#state/constants'
import * as screens from './ladder.layout'
import { CrazyChampionResultViefwUI } from './result.layout'

const WHO = ['zhaoyun', 'guanyu', 'caocao', 'zhouyu', 'sunshangxiang', 'dianwei', 'liubei', 'zhangfei', 'diaochan'] as const
const FIRST = 5
export const CrazyChampionMainView = () => {
  const ui = new screens.CrazyChampionMainViewUI()
  ui.gloryBox.ac(new Glory({ x: 360, y: -50 }, 0.9))
  for (const [i, slot] of [ui.slot1, ui.slot2, ui.slot3, ui.slot4, ui.slot5, ui.slot6, ui.slot7, ui.slot8, ui.slot9].entries()) {
    const rank = i + 1
    showFigure(slot.boneBox, WHO[i], { dir: i % 2 ? GD.ES : GD.SW, size: i ? 1.05 : 1.4 })
    slot.haloImg.visible = rank === FIRST
    slot.dareImg.visible = rank < FIRST && rank > 1
    slot.rankImg.visible = rank < 4
    if (rank < 4) slot.rankImg.skin = `rank_json.rank_imgRank${rank}`
    slot.rankLb.text = rank < 4 ? '' : String(rank)
    slot.nameLb.text = player
    slot.powerLb.text = '12865.99万'
  }
  headOf(ui.headItem).setDateByHead('sunshangxiang', 0)
  ui.timeLabel.text = '赛季剩余：<font color="#8df0b7">6天23:59:59</font>'
  ui.myName.text = player
  ui.myPower.text = '战力：99999.99亿'
  ui.myRank.text = `第${FIRST}名`
  ui.btnWorship.redDot.visible = true
  return ui
}
export const CrazyChampionWorshipView = () => {
  const ui = new screens.CrazyChampionWorshipViewUI()
  ui.gloryBox.ac(new Glory({ x: 360, y: 330 }, 1.1))
  for (const x of [250, 470]) ui.smokeBox.ac(new Smoke({ x, y: 330 }, { alpha: 0.6, high: 150 }))
  for (const [i, slot] of [ui.showItem1, ui.showItem2, ui.showItem3].entries()) {
    slot.blockBox.skin = `rank_json.rank_step${i + 1}`
    slot.rankImg.skin = `share_json.share_rank${i + 1}`
    showFigure(slot.boneBox, WHO[i], { dir: GD.SW, size: i ? 1.9 : 2.2 })
    slot.boneBox.childAt(0)?.position.set(135, 195)
    slot.playerName.text = player
    slot.serverName.text = '一百零八服'
    slot.worshipTimes.text = '已受膜拜9999次'
    slot.btnLike.disabled = i === 1
  }
  return ui
}
export const CrazyChampionReportView = () => {
  const ui = new screens.CrazyChampionReportViewUI()
  ui.list.dataSource = [3, -12, 0, 128, -3].map((change, i) => ({
    sides: [
      { name: player, head: 'liubei' },
      { name: player, head: heroes[i + 1]!.head },
    ],
    verdict: { isAttack: i % 3 !== 1, isWon: change >= 0 },
    isWon: (i % 3 !== 1) === change >= 0,
    ...{ change: `排名：9999(${change})`, rise: change, about: '2026-12-24 23:59:59', replay: () => {} },
  }))
  return ui
}
export const CrazyChampionResultView = () => {
  const ui = new CrazyChampionResultViefwUI()
  ui.txtMvpName.text = '关羽'
  ui.txtMvpDamage.text = '128650000(64.25%)'
  ui.txtName.text = '当前战斗：巅峰夺魁'
  headOf(ui.headCell0).setDateByHead('liubei', 0)
  headOf(ui.headCell1).setDateByHead('caocao', 0)
  ui.playerNam0.text = ui.playerNam1.text = player
  ui.rankLabel0.text = '排名：9871<font color="#4c8b72">(+128)</font>'
  ui.rankLabel1.text = '排名：9999<font color="#b64747">(-128)</font>'
  ui.rewardBox.dataSource = items.slice(0, 7)
  return ui
}
