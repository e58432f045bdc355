import { ArrayingBeautyViewUI } from '#battle/formation/side-panels.layout'
import { getSkillNew } from '#cells/cards'
import { CostItem2 } from '#cells/costs'
import { drawItem } from '#cells/draw-item'
import { drawRate } from '#cells/goals'
import { portray } from '#cells/hero-stage'
import { ImgUrlUtil } from '#cells/img-url-util'
import { NumberStep } from '#cells/number-step'
import { drawRaise } from '#cells/raise'
import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { pay, tellItem } from '#play'
import { ask, attrLine, DB, factorText, PC, tip } from '#state'
import { tabWin } from '#windows/tab-win'
import {
  BeautyDateViewUI,
  BeautyFavorViewUI,
  BeautyGiftViewUI,
  BeautyMainInfoViewUI,
  BeautyMainViewUI,
  BeautySkillViewUI,
} from './beauties.layout'
import type { Beauty } from './beauties.store'
import { ALONE, linkLevel } from './rules'

const TOP = '已达最大等级'
const short = () => tip('道具不足')
const module = () => ModuleMgr.beautyModule

export class BeautyMainView extends tabWin(BeautyMainViewUI, 'beauty', [0, 1, 2, 3]) {
  static NAME = 'BeautyMainView'
  static ID = PC.BEAUTY_ID
}

/** One beauty, and the ways to raise her. */
export class BeautyMainInfoView extends panel(BeautyMainInfoViewUI)<Beauty> {
  static NAME = 'BeautyMainInfoView'
  override draw() {
    const { ui, param: beauty } = this
    const { row, dateRow, skillRow, nextFavour } = beauty
    const { getDateRed, getGiftRed, getSkillRed, getFavorRed } = DB.ins.beautyDB
    portray(ui.roleIcon, `role/newbig/${row.icon}.png`)
    ui.nameLb.text = row.name
    ui.skillLb.text = `${beauty.skillName}：${getSkillNew(beauty.skillId)?.des ?? ''}`
    const second = (cost = dateRow?.cost) => cost?.[1]?.id ?? 0
    ui.list.dataSource = [
      {
        label: '约 会',
        mark: `${beauty.dateLv}级`,
        item: second(),
        red: getDateRed(beauty),
        tap: () => mvc.open('BeautyDateView', beauty),
      },
      {
        label: '赏 赐',
        mark: `${beauty.giftLv}/${row.awardMax}`,
        item: row.awardItem[0]?.id ?? 0,
        red: getGiftRed(beauty),
        tap: () => mvc.open('BeautyGiftView', beauty),
      },
      {
        label: '技 能',
        mark: `${beauty.skillLv}级`,
        item: second(skillRow?.cost),
        red: getSkillRed(beauty),
        tap: () => mvc.open('BeautySkillView', beauty),
      },
      {
        label: '宠 幸',
        mark: `${beauty.favorLv}级`,
        red: getFavorRed(beauty),
        tap: () => mvc.open('BeautyFavorView', beauty),
        item: second((nextFavour ?? beauty.favour)?.cost),
      },
    ]
  }
}

const drawHer = (ui: InstanceType<typeof BeautyFavorViewUI>, { row }: Beauty, mark: string) => {
  ui.headIcon.skin = `item/head/${row.icon}.png`
  ui.nameLb.text = row.name
  ui.levelLb.text = mark
}
export class BeautyDateView extends panel(BeautyDateViewUI)<Beauty> {
  static NAME = 'BeautyDateView'
  override draw() {
    const { ui, param: beauty } = this
    const { dateLv, dateExp, dateRow, nextDate } = beauty
    const { getDateAttr } = DB.ins.beautyDB
    drawHer(ui, beauty, `约会${dateLv}级`)
    const exp = dateRow?.exp ?? 1
    drawRate(ui, nextDate ? dateExp : exp, exp)
    drawRaise(ui.raise, {
      of: beauty,
      now: getDateAttr(beauty),
      next: nextDate && getDateAttr(beauty, dateLv + 1),
      cost: dateRow?.cost,
      label: '约 会',
      top: TOP,
      short,
      send: (done) => module().sendDate(beauty.id, done),
      again: beauty.dateCost,
    })
  }
}
export class BeautyFavorView extends panel(BeautyFavorViewUI)<Beauty> {
  static NAME = 'BeautyFavorView'
  override draw() {
    const { ui, param: beauty } = this
    const { favorLv, nextFavour } = beauty
    const { getFavorAttr } = DB.ins.beautyDB
    drawHer(ui, beauty, `宠幸${favorLv}级`)
    drawRaise(ui.raise, {
      of: beauty,
      now: getFavorAttr(beauty),
      next: nextFavour && getFavorAttr(beauty, favorLv + 1),
      cost: nextFavour?.cost,
      label: '宠 幸',
      top: TOP,
      short,
      send: () => module().sendFavor(beauty.id),
    })
  }
}

export class BeautySkillView extends panel(BeautySkillViewUI)<Beauty> {
  static NAME = 'BeautySkillView'
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => this.raise())
  }
  private get need() {
    const { dateLv, skillRow } = this.param
    return dateLv < (skillRow?.appointmentLv ?? 0) ? skillRow!.appointmentLv : 0
  }
  private raise() {
    const { id, nextSkill, skillRow } = this.param
    if (this.need) tip('约会等级不足，请先提升约会等级')
    else if (!nextSkill) tip(TOP)
    else pay(skillRow?.cost ?? [], () => module().sendSkillUp(id), { short })
  }
  override draw() {
    const { ui, param: beauty, need } = this
    const { nextSkill, skillRow, skillLv } = beauty
    const skill = getSkillNew(beauty.skillId)
    ui.icon.skin = ImgUrlUtil.getSkillUrl(skill?.icon)
    ui.skillNameLb.text = `${skill?.name ?? ''} ,Lv.${skillLv}`
    ui.nameLb.text = beauty.row.name
    ui.txtDesc1.text = skill?.des ?? ''
    ui.txtDesc2.text = getSkillNew(nextSkill?.skillMain ?? 0)?.des ?? ''
    ui.canUpLb.text = need ? `约会${need}级可继续升级` : ''
    ui.jiantou.visible = ui.box2.visible = ui.csotBox.visible = !!nextSkill
    new CostItem2(ui.csotBox).setData(nextSkill ? (skillRow?.cost ?? []) : [])
    ui.btnOK.gray = !nextSkill
    ui.btnOK.label = nextSkill ? '升 级' : '已满级'
    ui.btnOK.showPoint = DB.ins.beautyDB.getSkillRed(beauty)
  }
}

export class BeautyGiftView extends panel(BeautyGiftViewUI)<Beauty> {
  static NAME = 'BeautyGiftView'
  private steps!: NumberStep
  /** What the number was last set for: only something new takes it back to the most. */
  private setFor = ''
  override init() {
    super.init()
    this.steps = new NumberStep(this.ui.numItem)
    this.steps.MinNum = 0
    this.steps.maxTip = '已达到最大选择数量'
    this.ui.btn.setClickHandler(() => this.give())
  }
  override onOpen(beauty: Beauty) {
    this.setFor = ''
    super.onOpen(beauty)
  }
  private give() {
    const { id, giftLv, row } = this.param
    const num = this.steps.getValue()
    if (giftLv >= row.awardMax) tip(TOP)
    else if (num > 0) module().sendGift(id, num)
    else short()
  }
  override draw() {
    const { ui, steps, param: beauty } = this
    const { row, giftLv, mostGifts } = beauty
    const gift = row.awardItem[0]?.id ?? 0
    const held = DB.ins.bagDB.getItemNumById(gift)
    const state = `${giftLv} ${held}`
    if (state !== this.setFor) {
      this.setFor = state
      steps.MaxNum = mostGifts
      steps.setValue(mostGifts)
    }
    drawItem(ui.itemCell, { id: gift, num: 1 })
    ui.itemCell.setClickHandler(() => tellItem({ id: gift, num: held }))
    const attrs = DB.ins.beautyDB.getGiftAttr(beauty)
    for (const [i, label] of [ui.attrLb1, ui.attrLb2].entries()) {
      const attr = attrs[i]
      label.text = attr ? attrLine(attr, '：') : ''
    }
    ui.nameLb.text = row.name
    ui.lb.text = `赏赐上限：${giftLv}/${row.awardMax}`
    ui.txtNumLb.text = `${steps.getValue()}/${held}`
    ui.btn.gray = giftLv >= row.awardMax
    ui.btn.label = ui.btn.gray ? '已满级' : '赏 赐'
  }
}

/** Who takes a place of the group? Nothing is saved before the player says so on the page beneath. */
export class BeautyMutualSelectView extends panel(ArrayingBeautyViewUI)<number> {
  static NAME = 'BeautyMutualSelectView'
  private order: Beauty[] = []
  override onOpen(place: number) {
    const db = DB.ins.beautyDB
    const rank = ({ id, witchGroup }: Beauty) => (id === db.curSelectGroup[place] ? 0 : witchGroup ? 2 : 1)
    this.order = db.owned.sort((a, b) => rank(a) - rank(b)) // stays while she is exchanged
    super.onOpen(place)
  }
  override draw() {
    const db = DB.ins.beautyDB
    this.ui.list.dataSource = this.order.map((beauty) => {
      const { id, row, dateLv, mutualHeadIcon: icon, skillName, skillLv, skillId, witchGroup } = beauty
      const isOn = db.curSelectGroup.includes(id)
      return {
        title: `${row.name}　约会${dateLv}级`,
        icon,
        skillName,
        skillLv,
        skillId,
        isOn,
        group: isOn ? '' : db.getGroupName(witchGroup),
        isLead: isOn || !witchGroup,
        tap: () => (isOn ? this.remove(id) : this.add(beauty)),
      }
    })
  }
  private remove(id: number) {
    const { curSelectGroup } = DB.ins.beautyDB
    curSelectGroup[curSelectGroup.indexOf(id)] = 0
    mvc.send('BEAUTY_MUTUAL_UPDATE')
  }
  private add(beauty: Beauty) {
    const { curSelectGroup, mainListInfo, SelectNum, isPlaced } = DB.ins.beautyDB
    const level = linkLevel(factorText(46001), SelectNum)
    const members = curSelectGroup.flatMap((id, i) => (i === this.param ? [] : (mainListInfo.get(id) ?? [])))
    if ([beauty, ...members].some(({ dateLv }) => dateLv < level)) return tip(`参与连携美人约会等级达到${level}级才能连携`)
    const put = () => {
      curSelectGroup[this.param] = beauty.id
      mvc.send('BEAUTY_MUTUAL_UPDATE')
      this.close()
    }
    if (isPlaced(ALONE, beauty.id)) ask('该美人处于连携布阵中，解散组合将自动下阵，是否确认？', { yes: put })
    else put()
  }
}
