import { TimeUtils } from '#base'
import { tellNone } from '#cells/places'
import { CommonRankCell } from '#cells/rank-cell'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { countdown } from '#play'
import { DB, placesText, rowsOf } from '#state'
import { CommonRewardRankWin } from '#windows/rank'
import { getMineData, getMineRank, getMineRankReward } from './gem-mines.store'
import { areaOf, lineOf } from './rules'
import { MineLogWinUI, MineTipWinUI, type Seizure } from './windows.layout'

const db = DB.ins.mineDB
const module = ModuleMgr.mineModule
/** Under which the server keeps fights over mines. */
const REPORTS = 4
const LOST = 0

/** Which mines were taken from the player, and which by him. */
export class MineLogWin extends panel(MineLogWinUI) {
  static NAME = 'MineLogWin'
  override layer = MvcConst.TIP_LAYER
  override isClickBlank = true
  private records?: Reply<'MINE_GET_LOG_LIST'>['records']
  override onOpen() {
    this.records = undefined
    mvc.on('MINE_BATTLE', this.close, this)
    mvc.on('MINE_MYMINE', this.ask, this) // somebody has taken one
    super.onOpen()
    this.ask()
  }
  private ask = () =>
    MsgFun.mine_MineGetLogList(({ records }) => {
      this.records = records
      if (this.isOpen) this.draw()
    })
  private told = ({ mineId, type, time, playerName, groupName, robberId, reportId }: NonNullable<typeof this.records>[number]): Seizure => {
    const area = getMineData(areaOf(mineId))
    const own = DB.ins.playerInfo.name
    const rival = playerName === own ? '' : playerName
    return {
      gem: area?.mineIcon ?? 1,
      name: area?.mineName ?? '',
      line: `(矿线${lineOf(mineId)})`,
      type: type === LOST ? 0 : 1,
      robber: type === LOST ? playerName : own,
      legion: groupName,
      time: TimeUtils.dateFormat('MM-dd hh:mm', time),
      revenge: type === LOST && robberId ? () => module.revenge(mineId) : undefined,
      replay: reportId
        ? () => {
            ModuleMgr.battleNewModule.requestReplayBattle(REPORTS, reportId, 1, rival || area?.mineName)
            mvc.send('MINE_BATTLE')
          }
        : undefined,
    }
  }
  override draw() {
    tellNone(this.ui.nullBox, this.records && !this.records.length ? '暂无矿山日志' : '')
    this.ui.list.dataSource = (this.records ?? []).map(this.told)
  }
}

const PLAYERS = 1
const LEGIONS = 2
/** Points of the present season, and what places bring at its end. */
class MineBoard extends CommonRewardRankWin {
  override layer = MvcConst.TIP_LAYER
  readonly kind: number = PLAYERS
  override getInfo() {
    MsgFun.mine_MineGetRankList(this.kind, (ranking) => this.isOpen && this.infoBack(ranking))
  }
  infoBack({ rankType, list, score }: Reply<'MINE_GET_RANK_LIST'>) {
    const len = (getMineRank(rankType)?.maxRank ?? 1) - 1
    this.rank.setData({ list, len, str: '积分：', myStr: score && `积分：${score}` })
    this.rank.showView(this.whose)
  }
  /** Whom the last line tells of, if not the player. */
  get whose(): { str: string; id: number } | undefined {
    return undefined
  }
  override setRankData() {
    const { list, tipLb } = this.ui.rewardRank
    countdown(tipLb, db.mineInfo?.endTime ?? 0, (left) => `奖励通过邮件发放，距结算${TimeUtils.format4(left)}`, '奖励通过邮件发放')
    list.dataSource = rowsOf(getMineRankReward(this.kind)?.id).map(({ rank: [first = 0, last], reward }) => ({
      rank: placesText(first, last),
      items: reward,
    }))
  }
}
export class MineRankWin extends MineBoard {
  static override NAME = 'MineRankWin'
}

/** Legions have no player's card. */
class MineTeamRankCell extends CommonRankCell {
  override onClickHandler() {}
}
export class MineTeamRankWin extends MineBoard {
  static override NAME = 'MineTeamRankWin'
  override readonly kind = LEGIONS
  override setItemRender() {
    this.ui.titleLabel.text = '军团排行'
    this.ui.roleRank.list.itemRender = MineTeamRankCell
    this.rank.listOnly()
  }
  override infoBack({ list, ...ranking }: Reply<'MINE_GET_RANK_LIST'>) {
    super.infoBack({ ...ranking, list: list.map((one) => ({ ...one, office: '' })) })
  }
  override get whose() {
    return { str: '军团所属排行', id: DB.ins.armyDB.legionId ?? 0 }
  }
}

const TIPS = {
  1: ['mine_json.addLegion', '军团同矿加成', '同一矿区内，本军团挖矿的人越多，各自的产出越高。'],
  2: ['mine_json.addTime', '限时加成', '击退矿区山贼后，名下所有矿脉在一段时间内增产。'],
  3: ['mine_json.robber', '山贼出没', '此矿区有山贼盘踞，击退他们可得积分、财物与限时加成。'],
  4: ['mine_json.guard', '矿脉守备', '守军每败一场，守备便减少；守备归零，矿脉易主。'],
} as const
/** What a flag over a mine means. */
export class MineTipWin extends panel(MineTipWinUI)<number> {
  static NAME = 'MineTipWin'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override isClickBlank = true
  override draw() {
    const [skin, title, words] = TIPS[this.param as 1] ?? TIPS[1]
    this.ui.tipsImg.skin = skin
    this.ui.titleLab1.text = title
    this.ui.descLab.text = words
  }
}
/** What the points among rewards are. */
export class MineJiFenTip extends panel(MineTipWinUI) {
  static NAME = 'MineJiFenTip'
  override layer = MvcConst.TOP_LAYER
  override lv = MvcConst.VIEW_LV_3
  override isClickBlank = true
  override draw() {
    this.ui.tipsImg.skin = 'item/big/IT2078.png'
    this.ui.titleLab1.text = '宝矿积分'
    this.ui.descLab.text = '采集矿脉、夺取宝矿、击退山贼皆可得积分，个人与军团每周按积分排名，奖励丰厚。'
  }
}
