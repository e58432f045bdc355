import { panel } from '#framework/live'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import { goal, inOrder } from '#play'
import { getFighter } from '#play/players'
import { asItems, attrRows, attrText, DB, getAttrName, type Item, rowsOf } from '#state'
import { celebration } from '#windows/celebration'
import {
  ATTRS,
  type AttrCell,
  type AttrLine,
  FighterBiogChapterAwardViewUI,
  FighterBiogLevelAwardViewUI,
  FighterBiogLevelViewUI,
  FighterBiogTotalAttrUI,
  HEAD,
} from './awards.layout'
import { OPEN, TAKEN, TO_TAKE } from './biography.store'
import { getMyLv, getMythIns, mythFighterAttrRows } from './biography.tables'

/** What the chapters of a hero give. */
export class FighterBiogChapterAwardView extends panel(FighterBiogChapterAwardViewUI)<Views['FighterBiogChapterAwardView']> {
  static NAME = 'FighterBiogChapterAwardView'
  override draw() {
    const { biogDB } = DB.ins
    this.ui.awardList.dataSource = biogDB.chaptersOf(this.param.type, this.param.id).map((place) => {
      const isOpen = biogDB.getBiogChapterData(place)?.unLock === OPEN
      const status = biogDB.getChapterAwardStatus(place.chapterId)
      return {
        title: place.nameChapter,
        note: isOpen && status < TO_TAKE ? '通关章节所有关卡后领取' : '',
        ...goal({
          items: place.reward,
          value: status,
          target: TO_TAKE,
          claimed: status === TAKEN,
          claim: () => ModuleMgr.fighterBiogModule.requestGetChapterReward(place.writings, place.chapterId),
          labels: { shut: isOpen ? '未达成' : '未解锁' },
          tips: { shut: '通关章节内所有关卡才可领奖' },
        }),
      }
    })
  }
}

export class FighterBiogLevelAwardView extends panel(FighterBiogLevelAwardViewUI) {
  static NAME = 'FighterBiogLevelAwardView'
  override draw() {
    const { biogDB } = DB.ins
    this.ui.awardList.dataSource = inOrder(
      biogDB.levels().map(({ lv, reward }) => ({
        title: `武将列传-${lv}级`,
        ...goal({
          items: reward,
          value: biogDB.baseInfo?.lv ?? 0,
          target: lv,
          claimed: biogDB.isTaken(lv),
          claim: () => ModuleMgr.fighterBiogModule.requestGetLvReward(lv),
        }),
      })),
    )
  }
}

const IN_A_LINE = 3
const part = (head: Omit<AttrLine, 'height'>, cells: AttrCell[]): AttrLine[] => [
  { ...head, height: HEAD },
  ...Array.from({ length: Math.ceil(cells.length / IN_A_LINE) }, (_, i) => ({
    attrs: cells.slice(i * IN_A_LINE, (i + 1) * IN_A_LINE),
    height: ATTRS,
  })),
]
const cellsOf = (attrs: readonly Item[]) =>
  attrs.map(({ id, num }) => ({ name: getAttrName(id)?.name ?? '', value: `+${attrText(id, num)}` }))
/** All that the biographies give: to every hero. */
export class FighterBiogTotalAttr extends panel(FighterBiogTotalAttrUI) {
  static NAME = 'FighterBiogTotalAttr'
  /** The last level shows in place of the player's. */
  private isAhead = false
  override onOpen() {
    this.isAhead = false
    super.onOpen()
  }
  override draw() {
    const { biogDB } = DB.ins
    const level = this.isAhead ? (getMyLv(biogDB.getMaxLevel())?.attr ?? []) : biogDB.getLevelAttr()
    const turn = () => {
      this.isAhead = !this.isAhead
    }
    const link = biogDB.checkMaxLevel() ? '' : this.isAhead ? '返回' : '满级预览'
    this.ui.attrList.dataSource = [
      ...part({ title: '属性总加成' }, cellsOf(biogDB.getTotalAttr())),
      ...part({ title: '列传等级属性加成', link, tap: turn }, cellsOf(level)),
      ...mythFighterAttrRows().flatMap(({ fighter, mythIns }) =>
        part(
          { title: `${getFighter(fighter)?.name}-列传属性加成` },
          rowsOf(mythIns).map(({ id, attr }) => ({
            name: getMythIns(id)?.name ?? '',
            value: cellsOf(attr)
              .map(({ name, value }) => name + value)
              .join(' '),
            isMissing: !biogDB.baseInfo?.extraAttrIns.includes(id),
          })),
        ),
      ),
    ]
  }
}

/** The stages have brought a level. */
export class FighterBiogLevelUpView extends celebration(FighterBiogLevelViewUI, 'biography') {
  static NAME = 'FighterBiogLevelUpView'
  override draw() {
    const { ui } = this
    const { biogDB } = DB.ins
    const { oldLv, newLv, oldAttr, newAttr } = biogDB.levelInfo ?? { oldLv: 0, newLv: 0, oldAttr: [], newAttr: [] }
    ui.curLab.text = String(oldLv)
    ui.nextLab.text = String(newLv)
    ui.descList.dataSource = attrRows(asItems(oldAttr), asItems(newAttr))
    ui.descBox.visible = biogDB.getAwardStatus(newLv)
    ui.gotoLab.setClickHandler(() => {
      this.close()
      mvc.open('FighterBiogLevelAwardView')
    })
  }
  override onClose() {
    super.onClose()
    DB.ins.biogDB.levelInfo = undefined
  }
}
