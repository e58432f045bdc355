/*
 * Draws the bench page on which a pendant's entries are rolled again, and the window that lists
 * the rare skills it may bring. `show` works out the whole page from the pendant: it prunes the
 * locks, sets what is beside what waits or a placeholder, adds up the price and binds the buttons
 * anew. A recast is sent with the keys of the locked entries; what comes of it is read from
 * `unselectedAttr` and `unselectedSkill`, and a second request keeps it.
 */
import { drawRate } from '#cells/goals'
import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { pay } from '#play'
import { ask, factorText, heaped, type PreciousDataVo } from '#state'
import { Bench, db, lockMark, number, toggled, work } from './bench'
import type { AttrLine, SkillLine } from './entries.layout'
import { attrOf, isRecastable } from './pendants.store'
import { getTreasureWash, getTreasureWashSouId } from './pendants.tables'
import { luckLimit } from './rules'
import { PreciousAdvanceSkillViewUI } from './workshop.layout'

/**
 * Keys for `factorText` and `number`: `luck` leads to the text that `luckLimit` parses, `locks` to
 * the quality from which entries may be locked.
 */
const FACTOR = { luck: 24_001, locks: 24_004 }
const RULES = 52_704
/** An entry that has been replaced can't stay locked: it would be paid for, and refused. */
const there = (keys: number[], entries: readonly { key: number }[]) => keys.filter((key) => entries.some((entry) => entry.key === key))
/**
 * Text, so that two states of the waiting result are compared by content and order.
 */
const resultOf = ({ vo }: PreciousDataVo) => JSON.stringify([vo!.unselectedAttr, vo!.unselectedSkill])
/** Rolls a pendant's attributes and skills anew. The result waits until it is kept. */
export class PreciousSubPage2 extends Bench {
  /** By their keys: what stays as it is. */
  private locked = { attr: [] as number[], skill: [] as number[] }
  override fits = isRecastable
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', RULES))
  }
  /**
   * Locks are keys of one pendant's entries and mean nothing on another. Without an id there is
   * nobody to ask about.
   */
  protected override clearLockInfo() {
    this.locked = { attr: [], skill: [] }
    if (this.id) work().getPreciousRefineInfo(this.id)
  }
  override show(pendant: PreciousDataVo) {
    const { ui, id } = this
    const { attr, skill, unselectedAttr: newAttr, unselectedSkill: newSkill } = pendant.vo!
    const { quality, costR = [], costRH = [], wishSkill = 0 } = pendant.etab!
    const locked = { attr: there(this.locked.attr, attr), skill: there(this.locked.skill, skill) }
    // Field and local are the same object, so a tap that writes `locked[kind]` changes what the
    // next `show` prunes and what `send` passes on.
    this.locked = locked
    const locks = locked.attr.length + locked.skill.length
    // One entry at least stays free to be rolled. With 3 attributes and 2 skills a fourth lock may
    // be set (4 > 3), a fifth may not (4 > 4 fails).
    const mayLock = quality >= number(FACTOR.locks) && attr.length + skill.length - 1 > locks
    const markOf = (kind: 'attr' | 'skill', key: number) => {
      const isLocked = locked[kind].includes(key)
      const tap = () => {
        locked[kind] = toggled(locked[kind], key)
      }
      // A locked entry keeps its mark at the limit too, or it could not be unlocked.
      return isLocked || mayLock ? lockMark(isLocked, tap) : undefined
    }
    ui.nowLb.text = '当 前'
    ui.nextLb.text = '重铸后'
    ui.attrList1.dataSource = attr.map((entry): AttrLine => ({ attr: attrOf(pendant, entry), mark: markOf('attr', entry.key) }))
    ui.skillList1.dataSource = skill.map(({ key, value }): SkillLine => ({ skill: value, mark: markOf('skill', key) }))
    const isWaiting = newAttr.length > 0
    ui.attrList2.dataSource = attr.map((entry): AttrLine => {
      // Matched by `build`, the place, since a rolled entry may have another key.
      const result = isWaiting ? newAttr.find(({ build }) => build === entry.build) : locked.attr.includes(entry.key) && entry
      return result ? { attr: attrOf(pendant, result) } : { hint: '随机属性及属性值' }
    })
    // What has kept its key keeps its place; the others fill the rest.
    const others = newSkill.filter(({ key }) => !skill.some((one) => one.key === key))
    // Keys 1, 2, 3 with a result of 2, 7, 8 are shown as 7, 2, 8: 2 stays in the middle, 7 and 8
    // fill up in order.
    const inPlace = skill.map((one) =>
      isWaiting ? (newSkill.find(({ key }) => key === one.key) ?? others.shift()) : locked.skill.includes(one.key) ? one : undefined,
    )
    // With another number of skills, going by the old ones would lose some or leave gaps, so the
    // result is shown as it came.
    const results = isWaiting && newSkill.length !== skill.length ? newSkill : inPlace
    ui.skillList2.dataSource = results.map((one): SkillLine => (one ? { skill: one.value } : { name: '随机技能' }))

    const limit = luckLimit(factorText(FACTOR.luck), quality)
    const luck = db().luck.get(id) ?? 0
    ui.progressBox.visible = limit > 0 && db().luck.has(id) // else the server is still to tell
    if (limit) drawRate(ui, luck, limit)
    const wishes = Object.keys(getTreasureWash(wishSkill)?.souId ?? {}).map(Number)
    const rare = wishes.map((wish) => getTreasureWashSouId(wishSkill, wish)?.skillId ?? 0)
    if (rare.length) {
      ui.skillLine.label = '稀有技能'
      ui.skillLine.setClickHandler(() => mvc.open('PreciousAdvanceSkillView', rare))
    }
    // Every lock adds `costRH` once more: an item of 3 costs 6 with two locks.
    const cost = heaped([...costR, ...(locks ? costRH.map((one) => ({ ...one, num: one.num * locks })) : [])])
    this.price(cost)
    ui.btnGo.label = locks ? '高级重铸' : '重 铸'
    const result = resultOf(pendant)
    /** Whoever was asked about a result hasn't seen the one that came behind the question. */
    const ifSame = (then: () => void) => () => void (resultOf(pendant) === result && then())
    const send = (wished: number[] = []) => work().preciousRefine(id, locked.attr, locked.skill, wished)
    // Locked attributes don't stand in the way of a lucky recast, a locked skill does.
    const isLucky = limit > 0 && luck >= limit && rare.length > 0 && !locked.skill.length
    const wish = () =>
      mvc.open('PreciousWishView', {
        skills: rare,
        // `rare` was made from `wishes` in the same order, so the index of a skill leads back to
        // its wish.
        done: (chosen) => send(chosen.map((one) => wishes[rare.indexOf(one)]!)),
      })
    ui.btnGo.setClickHandler(() =>
      pay(
        cost,
        ifSame(() => (isLucky ? wish() : send())),
        isWaiting ? { ask: '是否重置重铸的属性及技能？', once: 'recast' } : {},
      ),
    )
    ui.btnSave.visible = isWaiting
    ui.btnSave.setClickHandler(() =>
      ask('是否确认保存重铸后的属性及技能？', { once: 'keep recast', yes: ifSame(() => work().preciousRefineSave(id)) }),
    )
  }
}

/** Skills of which a lucky recast brings one. */
export class PreciousAdvanceSkillView extends panel(PreciousAdvanceSkillViewUI)<readonly number[]> {
  static NAME = 'PreciousAdvanceSkillView'
  override layer = MvcConst.TOP_LAYER
  override draw() {
    this.ui.list.dataSource = this.param.map((skill) => ({ skill }))
  }
}
