/*
 * Draws the windows in which a battle flag is looked at, worn, raised in level or grade, and
 * washed for other random attributes. Apart from the plain text preview, they read flags from
 * `battleFlagDB` while drawing and send the player's wishes through `battleFlagModule`, so they
 * keep no copy of a flag between draws. The operating window is the hub: from it the level, grade
 * and wash windows open with the flag's id, while the selection window opens with the hero's id
 * instead.
 */
import { CostItem2 } from '#cells/costs'
import { drawRaise } from '#cells/raise'
import { panel } from '#framework/live'
import type { Component } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { getFighter, pay, spots, wearOrder } from '#play'
import { AttributeUtils, DB, tip } from '#state'
import { wearWin } from '#windows/wear'
import {
  BattleFlagAttPreViewUI,
  BattleFlagGradeUpViewUI,
  BattleFlagInfoViewUI,
  BattleFlagLvUpViewUI,
  BattleFlagOperateViewUI,
  BattleFlagWashViewUI,
  drawAbout,
  drawHead,
} from './battle-flags.layout'
import { OFF, ON } from './battle-flags.module'
import type { FlagVo } from './battle-flags.store'

const db = () => DB.ins.battleFlagDB
const work = () => ModuleMgr.battleFlagModule
/** Two of them wouldn't fit a line. */
const randomText = (flag: FlagVo) => {
  // Spells out the first attribute alone and then the total, which includes that first one: three
  // attributes give its text followed by 等3条. A single attribute gets no count.
  const attrs = flag.curRandomAttList
  return `${AttributeUtils.attributeToString(attrs.slice(0, 1))}${attrs.length > 1 ? `　等${attrs.length}条` : ''}`
}
const power = ({ vo }: FlagVo) => `评分：${vo.fightValue}`

/** A window about one flag, which closes when that has gone. */
const flagWin = <UI extends Component>(layout: new () => UI) => {
  // The parameter is a flag id, looked up again at each draw, so `show` gets the flag the store
  // holds at that moment and needs no check for a missing one.
  abstract class FlagWin extends panel(layout)<number> {
    override layer = MvcConst.VIEW_TOP_LAYER
    abstract show(flag: FlagVo): void
    override draw() {
      const flag = db().getFlagVo(this.param)
      if (flag) this.show(flag)
      else this.close()
    }
  }
  return FlagWin
}
/** Only to be looked at. */
export class BattleFlagInfoView extends flagWin(BattleFlagInfoViewUI) {
  static NAME = 'BattleFlagInfoView'
  override show(flag: FlagVo) {
    drawAbout(this.ui.about, flag)
  }
}
/** A flag of the bag or of a hero, and all that can be done with it. */
export class BattleFlagOperateView extends panel(BattleFlagOperateViewUI)<{ fid: number; isBag: boolean }> {
  static NAME = 'BattleFlagOperateView'
  override layer = MvcConst.VIEW_TOP_LAYER
  override draw() {
    const { ui } = this
    const { fid, isBag } = this.param
    const flag = db().getFlagVo(fid)
    if (!flag || (!isBag && !flag.vo.wear)) return this.close() // it has gone, or has just been taken off
    const { wear } = flag.vo
    const wearer = DB.ins.roleDB.getFighterInfo(wear)
    drawAbout(ui.about, flag)
    ui.wearBox.visible = !isBag
    // Empty for a flag of the bag. Otherwise it names the hero, and a `wear` id for which no
    // fighter is found reads as 未穿戴.
    ui.wearerLb.text = !isBag ? '' : wearer ? `${getFighter(wearer.tab.id)?.name ?? ''}穿戴中` : '未穿戴'
    ui.upBtn.showPoint = db().checkFlagCanlvUp(flag)
    ui.gradeBtn.showPoint = db().checkFlagCanGradeUp(flag)
    ui.upBtn.setClickHandler(() => mvc.open('BattleFlagLvUpView', fid))
    ui.gradeBtn.setClickHandler(() => mvc.open('BattleFlagGradeUpView', fid))
    ui.washBtn.setClickHandler(() => mvc.open('BattleFlagWashView', fid))
    // `wear` is the hero's id, which the request needs beside the flag's own.
    ui.offBtn.setClickHandler(() => work().reqFlagWear(fid, wear, OFF))
    ui.changeBtn.setClickHandler(() => {
      this.close()
      mvc.open('BattleFlagSelectView', wear)
    })
  }
}
export class BattleFlagAttPreView extends panel(BattleFlagAttPreViewUI)<string> {
  static NAME = 'BattleFlagAttPreView'
  override layer = MvcConst.TIP_LAYER
  override draw() {
    this.ui.attrLab.text = this.param
  }
}

/** Flags for a hero: his own, free ones, those of others. */
export class BattleFlagSelectView extends wearWin({ title: '战旗列表' })<number> {
  static NAME = 'BattleFlagSelectView'
  override offer() {
    const pid = this.param
    const flags = db().getFlagVos()
    // Undefined when the hero wears no flag; then no row equals it, and each one offers 穿 戴.
    const own = flags.find(({ vo }) => vo.wear === pid)
    const sorted = wearOrder(
      flags,
      own,
      ({ vo }) => vo.wear,
      ({ vo }) => vo.fightValue,
    )
    return {
      rows: sorted.map((flag) => {
        const { flagId, level, grade, wear } = flag.vo
        return {
          item: flag,
          name: flag.name2,
          quality: flag.itemQuality,
          wearer: wear,
          lines: [`${level}级　${grade}品`, AttributeUtils.attributeToString(flag.curLvAttList.slice(0, 2), '　'), randomText(flag)],
          label: flag === own ? '脱 下' : '穿 戴',
          tap: () => {
            // Tapping the hero's own flag takes it off. Any other is put on him, even one that
            // another hero wears.
            work().reqFlagWear(flagId, pid, flag === own ? OFF : ON)
            this.close()
          },
          look: { label: '查 看', tap: () => mvc.open('BattleFlagInfoView', flagId) },
        }
      }),
      none: '暂无可更换',
      go: { label: '前 往', tap: () => spots.open('hunt/mounts') },
    }
  }
}

export class BattleFlagLvUpView extends flagWin(BattleFlagLvUpViewUI) {
  static NAME = 'BattleFlagLvUpView'
  override show(flag: FlagVo) {
    const { ui } = this
    const { flagId } = flag.vo
    // A function rather than a number, because `again` below asks for it later, when the level may
    // have risen. With a limit of 30 and level 28 it gives 2; without a grade row the limit counts
    // as 0, so raising is refused.
    const levelsLeft = () => (flag.gradeTab?.lvMax ?? 0) - flag.vo.level
    drawHead(ui.head, flag, power(flag))
    ui.randomAttList.dataSource = flag.curRandomAttList
    ui.tiplab.text = flag.vo.grade < db().maxGrade(flag) ? '升品提升等级上限' : ''
    drawRaise(ui.raise, {
      of: flag,
      ...db().getFlagLvVo(flag),
      cost: flag.lvTab?.cost,
      refuse: levelsLeft() > 0 ? undefined : '前往升品解锁限制',
      send: (done) => work().reqFlagUpLevel(flagId, done),
      // The cost of the step `later` levels ahead, or nothing once the limit is reached. With 2
      // levels left at level 28, `later` 1 gives the cost at level 29 and `later` 2 gives none.
      again: (later = 0) => (levelsLeft() > later ? flag.levelAt(flag.vo.level + later)?.cost : undefined),
      most: levelsLeft(),
    })
  }
}
export class BattleFlagGradeUpView extends flagWin(BattleFlagGradeUpViewUI) {
  static NAME = 'BattleFlagGradeUpView'
  override show(flag: FlagVo) {
    const { ui } = this
    const next = flag.nextGradeTab
    const { grade, attr } = flag.vo
    // The first higher grade that allows more random attributes than the flag has. At grade 3 with
    // two attributes, entries of 4 with 2 and 5 with 3 make it grade 5, since grade 4 adds
    // nothing.
    const extra = db()
      .maxGradeInfo(flag)
      .find((one) => one.grade > grade && one.num > attr.length)
    // Without a next grade there is no new limit to announce, so the score takes its place.
    drawHead(ui.head, flag, next ? `等级上限提升至${next.lvMax}级` : power(flag))
    ui.baseAttList.dataSource = flag.curLvAttList
    ui.tiplab.text = extra ? `${extra.grade}品可解锁一条新的随机属性` : ''
    drawRaise(ui.raise, {
      of: flag,
      ...db().getFlagGradeVo(flag),
      cost: flag.gradeTab?.cost,
      label: '升 品',
      top: '已达最高品级',
      send: () => work().reqFlagUpStart(flag.vo.flagId),
    })
  }
}

/** Other random attributes, which the player may keep or not. */
export class BattleFlagWashView extends flagWin(BattleFlagWashViewUI) {
  static NAME = 'BattleFlagWashView'
  override show(flag: FlagVo) {
    const { ui } = this
    const { flagId } = flag.vo
    const cost = flag.gradeTab?.washCost ?? []
    const slots = flag.washLibAttList
    drawHead(ui.head, flag, power(flag))
    ui.list.dataSource = slots.map((slot) => ({
      ...slot,
      tap: () => {
        // The lock is set before the notice goes out, so that whoever hears it finds the new
        // state.
        flag.setlockArr(slot.key)
        mvc.send('UPDATE_FLAG_LOCK_ATT', slot.key)
      },
    }))
    new CostItem2(ui.cost).setData(cost)
    // Resetting and saving make sense only while a washed result waits to be kept, which is what
    // `isWash` tells.
    ui.resetBtn.visible = ui.saveBtn.visible = flag.isWash
    ui.washBtn.visible = slots.length > 0
    ui.resetBtn.setClickHandler(() => work().reqFlagReset(flagId))
    ui.saveBtn.setClickHandler(() => work().reqFlagSmeltSave(flagId))
    ui.washBtn.setClickHandler(() => {
      // With all attributes locked, a wash would have nothing to change. `every` is also true of
      // an empty list, but then the button is hidden.
      if (slots.every(({ isLock }) => isLock)) return tip('请至少保留一条未锁定的属性')
      // The question is passed along only when an unsaved result would be lost by washing again.
      // The request carries the locks as they are when it is sent.
      pay(
        cost,
        () => work().reqFlagSmelt(flagId, flag.lockArr),
        flag.isWash ? { ask: '是否放弃未保存的属性，重新洗练？', once: 'flag wash' } : {},
      )
    })
  }
}
