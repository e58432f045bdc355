import { TimeUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import { bestOf } from '#battle/result/best'
import { BattleResultTween } from '#battle/result/tween'
import { ImgUrlUtil } from '#cells/img-url-util'
import { tellNone } from '#cells/places'
import { Glory } from '#features/pvp/hub/glory'
import type { Duelist } from '#features/pvp/hub/rows.layout'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun } from '#net/messages'
import { DB } from '#state'
import { TopBattlePlayBackWinUI, TopBattleRecordWinUI, TopBattleResultsWinUI } from './records.layout'
import { MYSTERY, UNKNOWN } from './rules'
import type { Match, Result } from './teams-ladder.store'

const db = DB.ins.topBattleDB
const KIND = BattleType.TOP_BATTLE
/** In `requestReplayBattle`. */
const REPLAYS = 2

const sidesOf = ({ difficulty, name, head }: Pick<Match, 'difficulty' | 'name' | 'head'>): readonly [Duelist, Duelist] => {
  const { playerInfo } = DB.ins
  return [{ name: playerInfo.name, head: playerInfo.head }, difficulty === MYSTERY ? { name: UNKNOWN } : { name, head }]
}

/** The player's last matches. */
export class TopBattleRecordWin extends panel(TopBattleRecordWinUI) {
  static NAME = 'TopBattleRecordWin'
  override onOpen() {
    super.onOpen()
    mvc.on('TOPBATTLE_INFO', this.ask, this) // somebody may have attacked him
    this.ask()
  }
  private ask = () =>
    MsgFun.teamspvp_TeamsPvpGetBattleRecords(({ records }) => {
      db.recordList = [...records].sort((a, b) => b.time - a.time)
      if (this.isOpen) this.draw()
    })
  override draw() {
    tellNone(this.ui.nullBox, db.recordList?.length === 0 ? '暂无挑战记录' : '')
    this.ui.list.dataSource = (db.recordList ?? []).map((match) => {
      const { battleResults, difficulty, changeScore, time, battleReportId } = match
      const wins = battleResults.filter(Boolean).length
      const losses = battleResults.length - wins
      const isWon = wins > losses
      return {
        sides: sidesOf(match),
        isWon,
        score: `${wins}:${losses}`,
        verdict: { isAttack: difficulty > 0, isWon },
        about: TimeUtils.getServerTimeYmd7(time * 1000),
        rise: changeScore,
        change: `<font color="${isWon ? '#4c8b72' : '#b64747'}">积分${isWon ? '+' : ''}${changeScore}</font>`,
        replay: battleReportId ? () => mvc.open('TopBattlePlayBackWin', match) : undefined,
      }
    })
  }
}

/** The fights of one of them. */
export class TopBattlePlayBackWin extends panel(TopBattlePlayBackWinUI)<Match> {
  static NAME = 'TopBattlePlayBackWin'
  override draw() {
    const { battleResults, battleReportId } = this.param
    const sides = sidesOf(this.param)
    const [, { name, head }] = sides
    this.ui.list.dataSource = battleResults.map((won, i) => ({
      sides,
      score: `第${i + 1}场`,
      isWon: !!won,
      replay: () => {
        const msg = DB.ins.battleDB.getBattleCacheData(KIND, battleReportId, i + 1, true)
        if (msg) mvc.open('BattleMainView', { msg, isBossWarn: false })
        else ModuleMgr.battleNewModule.requestReplayBattle(REPLAYS, battleReportId, i + 1, name, head)
      },
    }))
  }
}

/** How a match has ended, and who did the most in its first fight. */
export class TopBattleResultWin extends panel(TopBattleResultsWinUI)<Result> {
  static NAME = 'TopBattleResultWin'
  override layer = MvcConst.MAIN_TOP_LAYER
  override isClickBlank = true
  override isKept = true // whoever leaves the match sees it over the city
  private readonly tween = new BattleResultTween()
  override init() {
    super.init()
    this.ui.gloryBox.ac(new Glory({ x: 360, y: 262 }))
  }
  override onOpen(result: Result) {
    db.isReplaying = false
    super.onOpen(result)
    const { clashImg: bg, titleTxt: imgWord, mvpBox: newsBox, fightBox: baseBox, heloWin: btnLeft, roleWin: btnRight } = this.ui
    this.tween.initShowTweenState({ bg, imgWord, newsBox, baseBox, btnLeft, btnRight })
  }
  override draw() {
    const { ui } = this
    const { result, score, winNum, loseNum, list } = this.param
    const isWon = result === 1
    ui.titleTxt.text = isWon ? '大获全胜' : '铩羽而归'
    ui.gloryBox.visible = isWon
    ui.scoreTxt.text = score > 0 ? `+${score}` : String(score)
    ui.scoreTxt.color = isWon ? '#6dc9a4' : '#b64747'
    ui.heloWin.skin = `topBattle_json.img_fen${winNum as 0 | 1 | 2 | 3}`
    ui.roleWin.skin = `topBattle_json.img_fen${loseNum as 0 | 1 | 2 | 3}`
    this.drawBest()
    ui.list.dataSource = list.map(({ isWin, ...rival }, i) => ({
      sides: sidesOf(rival),
      score: `第${i + 1}场`,
      isWon: isWin,
      replay: () => this.replay(i),
    }))
  }
  private drawBest() {
    const { ui } = this
    const { name, damage, picture } = bestOf([...DB.ins.battleDB.getDamageStatistics(this.param.list[0]!.battleCacheData).values()])
    ui.imgMvp.skin = ImgUrlUtil.getItemIcon(picture)
    ui.txtMvpName.text = name
    ui.txtMvpDamage.text = damage
  }
  /** The result comes back after it. */
  private replay(i: number) {
    const msg = this.param.list[i]!.battleCacheData
    db.isReplaying = true
    msg.isClientRePlay = true
    this.close()
    mvc.open('BattleMainView', { msg, isBossWarn: false })
  }
  override onClickImagBlank() {
    if (!this.tween.isShowTween) this.close()
  }
  override onClose() {
    super.onClose()
    this.tween.removeTween()
    if (db.isReplaying) return
    mvc.send('BATTLE_END', this.param.list[0]!.battleCacheData)
    DB.ins.battleDB.deleteBattleCacheData(KIND)
  }
}
