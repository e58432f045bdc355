import { StringUtils } from '#base'
import { BattleType as B } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import { BattleNewMgr } from '#battle/playback/battle-new-mgr'
import { panel } from '#framework/live'
import { SoundHelper } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { set } from '#set'
import { DB } from '#state/db'
import { getSystem } from '#state/functions.tables'
import { rowsOf } from '#state/tables'
import { drawBest } from './best'
import { BattleFailUI, type Score } from './result.layout'
import { BattleResultTween } from './tween'

declare module '#names' {
  interface Asked {
    battleFail: {
      firstRechargeDB: { getNum(): number; maxReward: number; showRed: boolean }
      /** Both events of new heroes: the best damage so far, and the levels that damage reaches. */
      newFighterDB: { info: { maxDamege: number }; getLevels(type: number): Record<number, { harmLv: number }> }
      newFighterModule: { getMainInfo(): void }
      threeBattleModule: { getInfo(): void }
      topBattleDB: { isReplaying: boolean }
    }
  }
}
const LOST_SOUND = 10
const RECHARGE = 53400
/** A row of the system table that leads to what makes heroes stronger, and the picture that stands for it. */
export type Way = readonly [way: number, picture: string]
const WAYS: readonly Way[] = [
  [60101, 'heroes'],
  [9902, 'gear'],
  [55701, 'recruit'],
]
const NEW_HEROES: readonly number[] = [B.NEWFIGHTER_BAttle, B.FIGHTERACTSTAR_AKT]
const BAR = 440

/** "…-name|before|after-name|before|after". Names may hold both signs, numbers don't. */
export const scoresOf = (param: string): Score[] =>
  [...param.replace(/^[^-]*-/, '').matchAll(/(.+?)\|(\d+)\|(\d+)(?:-|$)/g)].map(([, name = '', before, after]) => ({
    name,
    before: Number(before),
    after: Number(after),
  }))

/** A fight is lost, or one was about damage alone. */
export class BattleNewFailView extends panel(BattleFailUI)<BattleCacheData> {
  static NAME = 'BattleNewFailView'
  override layer = MvcConst.TIP_LAYER
  override isNeedSoundEffect = false
  private readonly tween = new BattleResultTween()

  override onOpen(entry: BattleCacheData) {
    super.onOpen(entry)
    const { ui } = this
    const { type } = entry
    if (type === B.HEGEMONY_FIGHT) return this.close()
    SoundHelper.getInstance().playTableMusic(LOST_SOUND, 1)
    ui.btnRight.visible = false
    ui.btnLeft.setClickHandler(() => this.onBtnOK())
    ui.txtLink.setClickHandler(() => this.onLink())
    this.updateList()
    drawBest(ui, entry)
    if (NEW_HEROES.includes(type)) this.setNewFighterActData()
    if (type === B.THREE_BATTLE) {
      this.setThreeBattleData()
      ModuleMgr.threeBattleModule?.getInfo()
    }
    this.tween.initShowTweenState(ui, () => {})
  }
  protected ways(): readonly Way[] {
    const { firstRechargeDB } = DB.ins
    const isOffered =
      DB.ins.showActivity() && firstRechargeDB && firstRechargeDB.getNum() !== firstRechargeDB.maxReward && !firstRechargeDB.showRed
    return isOffered ? [[RECHARGE, 'recharge'], ...WAYS] : WAYS
  }
  updateList() {
    const open = this.ways().flatMap(([way, picture]) => {
      const row = getSystem(way)
      if (!row || !DB.ins.isOpenFunc(row.functionId)) return []
      const tap = () => {
        ModuleMgr.noticeModule.jumpView(way)
        this.selectListItem()
      }
      return { icon: `battleFail/${picture}.png`, text: row.name, tap }
    })
    this.ui.list.dataSource = open
    this.ui.baseBox.visible = open.length > 0
  }
  setThreeBattleData() {
    const { ui, param } = this
    ui.baseBox.visible = false
    ui.threeBattleBox.visible = true
    ui.scores.dataSource = scoresOf(param.param)
  }
  /** There it counts how much damage was done: nobody loses. */
  setNewFighterActData() {
    const { ui, param: entry } = this
    const { newFighterDB } = DB.ins
    const damage = Number(entry.param.split(',')[1]) || 0
    const levels = rowsOf(newFighterDB?.getLevels(entry.type))
    const level = levels.findLast(({ id }) => id <= damage)?.harmLv ?? 0
    const next = levels.find(({ harmLv }) => harmLv === level + 1)
    const goal = next?.id ?? levels.at(-1)?.id ?? damage
    ui.baseBox.visible = false
    ui.newFighterActBox.visible = true
    ui.newFighterNewImg.visible = damage > (newFighterDB?.info.maxDamege ?? 0)
    ui.newFighterNumLine.text = `造成伤害：${StringUtils.numberToShortString(damage)}`
    ui.newFighterLv.text = `伤害等级：${level}`
    ui.newFighterBar.width = Math.min(BAR, Math.round((BAR * damage) / (goal || 1)))
    ui.newFighterBarLb.text = `${Math.min(damage, goal)}/${goal}`
    set(ui.newFighterLb, {
      visible: !!next,
      text: `伤害达到${StringUtils.getColorHtmlString(goal, 'FF6359')}即可升级至${next?.harmLv}级`,
    })
    ui.imgWord.skin = 'battleSuccess_json.win'
    ModuleMgr.newFighterModule?.getMainInfo()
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
    const { param: entry } = this
    const { type } = entry
    const { towerDB, topBattleDB, battleDB } = DB.ins
    if (type === B.TOWER_FIGHT && towerDB) towerDB.towerAutoFlag[towerDB.curSelType] = 0
    if (type === B.MINE_FIGHT && !entry.isRePlay) {
      ModuleMgr.mineModule?.getMineInfo()
      ModuleMgr.mineModule?.checkLotData(entry.param)
    }
    if (type === B.TOP_BATTLE && !topBattleDB?.isReplaying) battleDB.forget(entry)
    mvc.send('BATTLE_END', entry)
  }
}
