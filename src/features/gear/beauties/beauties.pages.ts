/*
 * Fills the four pages of the beauty view from `beautyDB`: those owned, the album of all, the
 * groups, and the sums they give. Taps open the window about one beauty or go to `beautyModule`,
 * which sends the requests. The group page works on a draft in the store, `curSelectGroup`, which
 * the selection window is opened for; only saving sends it on.
 */
import { getSkillNew } from '#cells/cards'
import { portray } from '#cells/hero-stage'
import { page } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import { ask, DB, factorText, tip } from '#state'
import { BeautyPage1UI, BeautyPage2UI, BeautyPage3UI, BeautyPage4UI, FIGURE } from './beauties.layout'
import type { Beauty } from './beauties.store'
import { linkLevel, PLACES } from './rules'

const WHITE = 0xffffff
const SHADOW = 0x3a241c
const look = (beauty: Beauty) => mvc.open('BeautyMainInfoView', beauty)

/** Those who are with the player. */
export class BeautyPage1 extends page(BeautyPage1UI) {
  override draw() {
    const { owned } = DB.ins.beautyDB
    this.ui.list.dataSource = owned.map((beauty) => ({ beauty, tap: () => look(beauty) }))
    this.ui.noneBox.visible = !owned.length
  }
}
/** All there are. */
export class BeautyPage2 extends page(BeautyPage2UI) {
  override draw() {
    const { owned, mainListInfo } = DB.ins.beautyDB
    const all = mainListInfo.values()
    this.ui.countLb.text = `已结识：${owned.length}/${all.length}`
    this.ui.list.dataSource = all.map((beauty) => ({
      beauty,
      // The 0 is a fallback for a beauty without a letter, whose button the album row hides.
      tap: () => (beauty.isLock ? look(beauty) : ModuleMgr.beautyModule.invite(beauty.row.invite ?? 0)),
    }))
  }
}

/** Groups of beauties who stand by a lineup together. */
export class BeautyPage3 extends page(BeautyPage3UI) {
  override init() {
    super.init()
    const { groupTab, saveBtn, breakBtn } = this.ui
    groupTab.selectHandler = (index: number) => {
      // Tabs count from 0 and groups from 1. `edit` copies the saved group into the draft, so
      // unsaved choices are dropped when the tab changes.
      DB.ins.beautyDB.edit(index + 1)
    }
    saveBtn.setClickHandler(() => this.save())
    breakBtn.setClickHandler(() => this.dissolve())
  }
  override onTabOpen() {
    this.ui.groupTab.selectedIndex = DB.ins.beautyDB.curGroup - 1 // what was left unsaved is forgotten
    super.onTabOpen()
  }
  private save() {
    const { curGroup, curSelectGroup, mutualInfo } = DB.ins.beautyDB
    // A group needs a leader in its first place. [1, 0, 3] is saved; [0, 0, 0] dissolves a group
    // that was saved before; [0, 2, 0] only brings the tip.
    if (curSelectGroup[0]) ModuleMgr.beautyModule.saveGroup(curGroup, curSelectGroup)
    else if (mutualInfo[curGroup] && !curSelectGroup.some(Boolean)) this.dissolve()
    else tip('暂未添加主美人')
  }
  private dissolve() {
    const { curGroup, isGroupPlaced } = DB.ins.beautyDB
    const send = () => ModuleMgr.beautyModule.saveGroup(curGroup, [])
    if (isGroupPlaced) ask('该组合处于布阵中，解散组合将自动下阵，是否确认？', { yes: send })
    else send()
  }
  override draw() {
    const { ui } = this
    const db = DB.ins.beautyDB
    const members = db.curSelectGroup.map((id) => db.mainListInfo.get(id))
    const [lead] = members
    // Each empty place below shifts one out, so no two of them show the same shadow.
    const others = db.mainListInfo.values().filter((one) => !members.includes(one))
    for (const [i, place] of [ui.place1, ui.place2, ui.place3].entries()) {
      const beauty = members[i]
      // An empty place shows the shadow of somebody who could stand there.
      const shown = beauty ?? others.shift()
      place.roleIcon.tint = beauty ? WHITE : SHADOW
      place.roleIcon.visible = !!shown
      if (shown) portray(place.roleIcon, `role/newbig/${shown.row.icon}.png`)
      place.headNoneImg.visible = !beauty
      place.mainImg.visible = !i
      place.nameLb.text = beauty?.row.name ?? (i ? '添加美人' : '暂未添加主美人')
      place.skillLb.text = beauty?.skillName ?? ''
      place.setClickHandler(() => {
        db.curSelectPos = i
        mvc.open('BeautyMutualSelectView', i)
      })
    }
    ui.nameLb.text = lead ? `${lead.row.name}·美人连携` : '美人连携'
    ui.descLb.text = `${lead?.skillName ?? '主美人'}：${getSkillNew(lead?.skillId ?? 0)?.des ?? '上阵时施展主美人的技能'}`
    // The first entry speaks of 2 beauties and asks for step 1, the next of 3 and step 2. The
    // leader alone needs no level, hence one entry fewer than places.
    const steps = Array.from({ length: PLACES - 1 }, (_, i) => `${i + 2}人需${linkLevel(factorText(46001), i + 1)}级`)
    ui.needLb.text = `约会等级：${steps.join('，')}`
    ui.breakBtn.visible = !!db.mutualInfo[db.curGroup]
  }
}

/** So much room do they share. */
const CROWD = 620
const linesOf = (sums: Record<number, number>) => Object.entries(sums).map(([id, num]) => ({ id: Number(id), num }))
/** What all of them together give every hero. */
export class BeautyPage4 extends page(BeautyPage4UI) {
  override draw() {
    const { ui } = this
    const { owned, baseAttrMap, favorAttrMap, giftAttrMap } = DB.ins.beautyDB
    // Two beauties would get 620 / 2 - 110 = 200, cut to 100; ten get 62 - 110 = -48 and overlap.
    // The inner `Math.max` prevents dividing by 0 when nobody is owned.
    ui.figures.spaceX = Math.min(100, CROWD / Math.max(1, owned.length) - FIGURE) // few stand apart, many before each other
    ui.figures.dataSource = owned
    ui.list1.dataSource = linesOf(baseAttrMap)
    ui.list2.dataSource = linesOf(favorAttrMap)
    ui.list3.dataSource = linesOf(giftAttrMap)
    // Hidden when there are no gift sums or all are 0.
    ui.box3.visible = Object.values(giftAttrMap).some(Boolean)
  }
}
