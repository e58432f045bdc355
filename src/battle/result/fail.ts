import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { TEAM } from '#battle/formation/rules'
import { fights, newsOf } from '#battle/kinds'
import { BattleNewMgr } from '#battle/playback/battle-new-mgr'
import { panel } from '#framework/live'
import { SoundHelper } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { spots } from '#play'
import { DB } from '#state/db'
import { getSystem } from '#state/functions.tables'
import { drawBest, standBest } from './best'
import { BattleFailUI } from './result.layout'
import { BattleResultTween } from './tween'

const LOST_SOUND = 10
const RECHARGE = 53400
/** A row of the system table that leads to what makes heroes stronger, the picture that stands for it, and what shines around that. */
export type Way = readonly [way: number, picture: string, light?: string]
const WAYS: readonly Way[] = [
  [60101, 'heroes'],
  [9902, 'gear'],
  [55701, 'recruit'],
]
/** Of the player's own heroes: he can't raise those of comrades who fight beside them. */
const levelsOf = ({ report, battleCamp }: BattleCacheData) =>
  report.fighters.flatMap((one) => (one.battleCamp === battleCamp && DB.ins.roleDB?.getFighterInfo(one.instanceId) ? [one.level] : []))
/** Heroes who have fallen far behind the best one: a fight is lost for their sake, and nothing else tells it. */
const weakOnes = (levels: readonly number[]) => levels.filter((level) => 2 * level < Math.max(...levels)).length
/** Heroes of the main lineup for whose next step all is there: a level, a star, something to wear. */
const readyOnes = () =>
  (DB.ins.roleDB?.battlePids ?? []).filter((pid) => {
    const hero = DB.ins.roleDB.getFighterInfo(pid)
    return hero && spots.red('hero', hero)
  }).length
const adviceFor = (entry: BattleCacheData) => {
  const { advice } = fights.of(entry.type)
  if (advice) return advice
  const levels = levelsOf(entry)
  const weak = weakOnes(levels)
  if (weak) return `阵中${weak}位武将等级落后，先为他们升级`
  const free = entry.type === B.MAIN_INS_FIGHT ? TEAM - levels.length : 0 // elsewhere fewer may be allowed
  if (free > 0) return `阵中还有${free}个空位，添上武将胜算更大`
  const ready = readyOnes()
  return ready ? `阵中${ready}位武将可以提升，操练后再来一战` : '失败不要气馁，可以通过以下方式提升实力'
}
/** A fight is lost: what would help in the next one. */
export class BattleNewFailView extends panel(BattleFailUI)<BattleCacheData> {
  static NAME = 'BattleNewFailView'
  override layer = MvcConst.TIP_LAYER
  override isNeedSoundEffect = false
  private readonly tween = new BattleResultTween()

  override draw() {
    if (!this.tween.isShowTween) standBest(this.ui) // the window may have changed
  }
  override onOpen(entry: BattleCacheData) {
    super.onOpen(entry)
    const { ui } = this
    SoundHelper.getInstance().playTableMusic(LOST_SOUND, 1)
    ui.btnRight.visible = false
    ui.btnLeft.setClickHandler(() => this.onBtnOK())
    ui.txtLink.setClickHandler(() => this.onLink())
    this.updateList()
    ui.adviceLb.text = adviceFor(entry)
    drawBest(ui, entry)
    const { limits, scores } = newsOf(entry)
    ui.limitBox.visible = !!limits
    ui.limits.dataSource = limits ?? []
    ui.scores.visible = !!scores
    ui.scores.dataSource = scores ?? []
    if (scores) ui.baseBox.visible = false
    this.tween.initShowTweenState(ui, () => this.draw()) // the window may have changed meanwhile
  }
  protected ways(): readonly Way[] {
    const { firstRechargeDB } = DB.ins
    const isOffered =
      DB.ins.showActivity() && firstRechargeDB && firstRechargeDB.getNum !== firstRechargeDB.maxReward && !firstRechargeDB.showRed()
    return isOffered ? [[RECHARGE, 'recharge', 'UI2009_1'], ...WAYS] : WAYS
  }
  updateList() {
    const { advice } = fights.of(this.param.type)
    const ways = advice ? [] : this.ways() // they all raise his own heroes
    const open = ways.flatMap(([way, picture, light]) => {
      const row = getSystem(way)
      if (!row || !DB.ins.isOpenFunc(row.functionId)) return []
      const tap = () => {
        ModuleMgr.noticeModule.jumpView(way)
        this.selectListItem()
      }
      return { icon: `battleFail/${picture}.png`, text: row.name, light, tap }
    })
    this.ui.list.dataSource = open
    this.ui.list.visible = open.length > 0
    this.ui.baseBox.visible = !!advice || open.length > 0
  }
  onLink() {
    if (!this.tween.isShowTween) mvc.open('BattleStatisticsView', this.param)
  }
  onBtnOK() {
    if (!this.tween.isShowTween) this.close()
  }
  /** The player follows a way to grow stronger. */
  selectListItem() {
    BattleNewMgr.getIns().isFailJump = false
    this.close()
  }
  override onClose() {
    super.onClose()
    this.tween.removeTween()
    mvc.send('BATTLE_END', this.param)
  }
}
