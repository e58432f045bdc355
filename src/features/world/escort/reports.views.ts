import { StringUtils, TimeUtils } from '#base'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Reply } from '#net/messages'
import { DB, getItemNew } from '#state'
import { bandAt, placesText } from '#state/texts'
import { CommonRewardRankWin } from '#windows/rank'
import { EscortReportViewUI, type Report } from './carts.layout'
import { escortRankRows } from './escort.store'

type Told = Reply<'ESCORT_MAIN'>['battlerecords'][number]
const HELPED = 1
const ATTACKED = 2
/** Where goods have changed hands, and where not. */
const GOODS = '#D98949'
const STILL = '#826B76'

const toldOf = ({ battleType, win, reward }: Told): Pick<Report, 'robbed' | 'caption' | 'words' | 'color'> => {
  const goods = reward.map(({ id, num }) => `${getItemNew(id)?.name ?? ''} ${num}  `).join('')
  if (battleType === ATTACKED)
    return win
      ? { robbed: true, caption: '', words: `被我劫走了 ${goods}`, color: GOODS }
      : { robbed: false, caption: '', words: '劫粮失败', color: STILL }
  if (battleType === HELPED)
    return win
      ? { caption: '助战\n成功', words: '协助防守粮车成功', color: STILL }
      : { caption: '助战\n失败', words: `被人劫走了 ${goods}`, color: GOODS }
  return win
    ? { caption: '被劫粮\n失败', words: '防守粮车成功', color: STILL }
    : { caption: '被劫粮\n成功', words: `劫走了我 ${goods}`, color: GOODS }
}
export class EscortReportView extends panel(EscortReportViewUI)<Told[]> {
  static NAME = 'EscortReportView'
  override layer = MvcConst.TIP_LAYER
  override onOpen(reports: Told[]) {
    mvc.on('ESCORT_MAIN_INFO', this.renew, this)
    super.onOpen(reports)
  }
  /** Somebody robs a cart while the player reads. */
  private renew() {
    this.param = DB.ins.escortDB.escortMainInfo?.battlerecords ?? []
  }
  override draw() {
    const { ui, param: reports } = this
    tellNone(ui.noneBox, reports.length ? '' : '暂无战斗记录')
    ui.list.dataSource = reports.map((one) => ({
      ...toldOf(one),
      name: one.playerName,
      head: one.head,
      playerId: one.playerId,
      time: TimeUtils.dateFormat('MM-dd hh:mm', one.time / 1000),
    }))
  }
}

/** Who has escorted and robbed best this week, and what the places bring. */
export class EscortRankView extends CommonRewardRankWin {
  static override NAME = 'EscortRankView'
  override layer = MvcConst.TIP_LAYER
  override onOpen() {
    mvc.on('ESCORT_RANK_INFO', this.showRanking, this)
    super.onOpen()
  }
  override getInfo() {
    ModuleMgr.escortModule.sendRankInfo()
  }
  override setRankData() {
    const { list, tipLb } = this.ui.rewardRank
    tipLb.text = '每周一按上周排名，通过邮件发放奖励'
    list.dataSource = escortRankRows().map(({ rankingRange: [first = 0, last], rankingReward }) => ({
      rank: placesText(first, last),
      items: rankingReward,
    }))
  }
  private showRanking() {
    const { ranks, myRank } = DB.ins.escortDB
    const place = myRank?.rank ?? 0
    const entryOf = (one: (typeof ranks)[number]) => ({
      ...one,
      words: `积分:${StringUtils.numberToShortString(one.score)}`,
      extend: `${one.fashionId}-${one.sex}-S${one.serverId}`,
    })
    this.rank.setData({ list: ranks.map(entryOf), mine: myRank && entryOf(myRank) })
    this.rank.showView()
    const rows = escortRankRows().map(({ rankingRange: rank, rankingReward: items }) => ({ rank, items }))
    const items = bandAt(rows, place)?.items
    if (items) this.showOwnReward({ rank: placesText(place), items })
    else this.showOwnReward({ rank: '未上榜', items: [], note: '押运或劫粮即可上榜' })
  }
}
