import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { pay } from '#play'
import type { PreciousDataVo } from '#state'
import { Bench, db, work } from './bench'
import type { AttrLine, Mark, SkillLine } from './entries.layout'
import { isCustomisable } from './pendants.store'
import { getTreasureWash } from './pendants.tables'
import { type Entry, getAttrVal, rangeOf, WHOLE } from './rules'
import { PreciousCustomAttrViewUI } from './workshop.layout'

const RULES = 52_706
/** What a choice gives at its best. */
const bestOf = (wash: number, pendant: PreciousDataVo): AttrLine['attr'] => {
  const { attr = 0, souId } = getTreasureWash(wash)!
  const top = Object.values(souId)[0]?.attrRange?.[1] ?? WHOLE
  const { max, min } = rangeOf(pendant.etab, attr)
  return { id: attr, num: getAttrVal(max, min, top), most: max, p: top }
}
/** Lets the player say what attributes and skills become; the rest is rolled. */
export class PreciousSubPage4 extends Bench {
  /** By the key of an entry: the row that rolls it, or the skill. */
  private attrs = new Map<number, number>()
  private skills = new Map<number, number>()
  /** The pendant for which they were chosen, as it was then. */
  private before = ''
  override fits = isCustomisable
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', RULES))
  }
  protected override clearLockInfo() {
    this.attrs.clear()
    this.skills.clear()
  }
  private set(choices: Map<number, number>, key: number, choice?: number) {
    if (choice) choices.set(key, choice)
    else choices.delete(key)
    this.draw()
  }
  override show(pendant: PreciousDataVo) {
    const { ui, id, attrs, skills } = this
    const { attr, skill } = pendant.vo!
    const now = JSON.stringify([attr, skill])
    if (now !== this.before) this.clearLockInfo() // they have come true, though the answer may be lost
    this.before = now
    const { madeA1 = [], madeA2 = [], madeA3 = [], madeS1 = [], madeS2 = [], costA = [] } = pendant.etab!
    ui.nowLb.text = '当 前'
    ui.nextLb.text = '定制后'
    ui.attrList1.dataSource = db()
      .getPreciousBaseAttr(id)
      .map((attr) => ({ attr }))
    ui.skillList1.dataSource = skill.map(({ value }) => ({ skill: value }))
    const drop = (choices: Map<number, number>, key: number): Mark => ({
      skin: 'common_json.btn_close3',
      tap: () => choices.delete(key),
    })
    ui.attrList2.dataSource = attr.map(({ key, build }: Entry): AttrLine => {
      const chosen = attrs.get(key)
      if (chosen) return { attr: bestOf(chosen, pendant), mark: drop(attrs, key) }
      const washes = ({ 1: madeA1, 2: madeA2 }[build] ?? madeA3).map(({ num }) => num)
      const options = washes.filter((wash) => pendant.etab!.range.some(({ id, max }) => max && id === getTreasureWash(wash)?.attr))
      const done = (wash?: number) => this.set(attrs, key, wash)
      const tap = () =>
        mvc.open('PreciousCustomAttrView', { options: options.map((wash) => ({ wash, attr: bestOf(wash, pendant)! })), done })
      return { hint: '请选择需要定制的属性', mark: { skin: 'common_json.btn_add', tap } }
    })
    ui.skillList2.dataSource = skill.map(({ key }, i): SkillLine => {
      const chosen = skills.get(key)
      if (chosen) return { skill: chosen, mark: drop(skills, key) }
      const tap = () =>
        mvc.open('PreciousCustomSkillView', {
          skills: i ? madeS2 : madeS1,
          taken: [...skills.values()],
          done: ([one]) => this.set(skills, key, one),
        })
      return { name: '随机技能', text: '点击选择技能', icon: 'common_json.plus', tap }
    })
    const count = attrs.size + skills.size
    const cost = count ? costA.map((one) => ({ ...one, num: one.num * count })) : []
    this.price(cost)
    ui.btnGo.label = '定 制'
    ui.btnGo.disabled = !count
    ui.btnGo.setClickHandler(() => {
      const builds = [...attrs.keys()].map((key) => attr.find((entry) => entry.key === key)!.build)
      const send = () => {
        if (attrs.size + skills.size) work().preciousCustom(id, { attrs, builds, skills }, () => this.clearLockInfo()) // else done while it was asked again
      }
      pay(cost, send, { ask: count < attr.length + skill.length ? '未定制的属性及技能将重铸一次' : undefined })
    })
  }
}

export interface AttrChoice {
  options: { wash: number; attr: NonNullable<AttrLine['attr']> }[]
  done: (wash?: number) => void
}
export class PreciousCustomAttrView extends panel(PreciousCustomAttrViewUI)<AttrChoice> {
  static NAME = 'PreciousCustomAttrView'
  override layer = MvcConst.TOP_LAYER
  private chosen = 0
  override init() {
    super.init()
    this.ui.btnGo.setClickHandler(() => {
      this.close()
      this.param.done(this.chosen)
    })
  }
  override onOpen(param: AttrChoice) {
    this.chosen = 0
    super.onOpen(param)
  }
  override draw() {
    this.ui.attrList.dataSource = this.param.options.map(({ wash, attr }) => {
      const isChosen = wash === this.chosen
      const tap = () => {
        this.chosen = isChosen ? 0 : wash
      }
      return { attr, mark: { skin: isChosen ? 'common_json.gou' : 'common_json.btn_add' }, tap }
    })
  }
}
