import { page } from '#framework/live'
import { mvc } from '#mvc'
import { DB } from '#state'
import { bonusText, levelsOf, RoleYokeViewUI } from './fetters.layout'
import { ALL, ANY_TWO } from './fetters.store'
import { getTogether } from './fetters.tables'

const HELP = 41811

/** Heroes who belong together: all fetters, or the levels of one. */
export class RoleYokeView extends page(RoleYokeViewUI) {
  /** Whose levels were drawn last. */
  private shown = 0
  override init() {
    super.init()
    this.ui.exitBtn.setClickHandler(() => DB.ins.fettersDB.show(0))
    this.ui.tipBtn.setClickHandler(() => mvc.open('TipsShow', HELP))
  }
  /** Who comes back finds the list. */
  override onTabClose() {
    super.onTabClose()
    DB.ins.fettersDB.yokeId = 0
  }
  override draw() {
    const { ui } = this
    const { fettersDB, newRoleDB } = DB.ins
    const fetter = getTogether(fettersDB.yokeId)
    const isNew = fettersDB.yokeId !== this.shown
    this.shown = fettersDB.yokeId
    ui.yokeList.visible = !fetter
    ui.yokeBox.visible = !!fetter
    if (!fetter) {
      ui.yokeList.dataSource = newRoleDB.yokeCfg
      return
    }
    const total = bonusText(fettersDB.total(fetter))
    ui.titleLabel.text = fetter.name
    ui.roleList.dataSource = fetter.fightid
    if (isNew) ui.roleList.hMoveToIndex(0)
    ui.roleNumTxt1.text = `集齐任意${fetter.name}两名武将`
    ui.roleNumTxt2.text = `集齐${fetter.name}全部武将`
    for (const [list, type] of [
      [ui.attr1, ANY_TWO],
      [ui.attr2, ALL],
    ] as const) {
      const levels = levelsOf(fetter, type)
      const best = Math.max(fettersDB.levelOf(fetter, type), fettersDB.reach(fetter, type))
      list.dataSource = levels
      if (isNew) list.vMoveToIndex(Math.max(0, levels.findIndex(({ star }) => star === best) - 1)) // its button may lie below
    }
    ui.attrNum.text = total ? `总：${total}` : '暂无属性加成'
  }
}
