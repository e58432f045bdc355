import { drawSkill, getSkillNew } from '#cells/cards'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { getFighterLingSkill } from '#features/heroes/roster/heroes.tables'
import { panel } from '#framework/live'
import { DBPlayer } from '#media'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { asItems, attrRows, DB, rowsOf, tip } from '#state'
import { drawLinked, NewRoleLinkDetailViewUI, NewRoleLinkSelectViewUI, NewRoleLinkSkillTipsViewUI } from './link.layout'
import { riseWin } from './risen.views'

type Attrs = FighterInfo['attr']
const SUCCESS = 'activation_success'

/** Who is to be linked to a spirit. Opens with whom the player chose before. */
export class NewRoleLinkSelectView extends panel(NewRoleLinkSelectViewUI)<FighterInfo | undefined> {
  static NAME = 'NewRoleLinkSelectView'
  override layer = MvcConst.TIP_LAYER
  private chosen?: FighterInfo
  override init() {
    super.init()
    this.ui.okBtn.setClickHandler(() => {
      if (!this.chosen) return tip('请选中一个武将')
      mvc.send('SELECT_LINK_FIGHTER', this.chosen)
      this.close()
    })
  }
  override onOpen(chosen?: FighterInfo) {
    this.chosen = chosen
    super.onOpen(chosen)
  }
  override draw() {
    const heroes = DB.ins.roleDB.getCanLinkFighter(this.param)
    if (this.chosen && !heroes.includes(this.chosen)) this.chosen = undefined
    this.ui.noneLb.visible = !heroes.length
    this.ui.list.dataSource = heroes.map((hero) => ({
      hero,
      selected: hero === this.chosen,
      tap: () => {
        this.chosen = hero
      },
    }))
  }
}

/** What a link would change. */
export class NewRoleLinkDetailView extends panel(NewRoleLinkDetailViewUI)<{ info: FighterInfo; partner: FighterInfo }> {
  static NAME = 'NewRoleLinkDetailView'
  private after: Attrs = []
  override init() {
    super.init()
    mvc.on('UPDATE_FIGHTER_ATTRINFO2', this.take, this)
    this.ui.okBtn.setClickHandler(() => {
      const { info, partner } = this.param
      ModuleMgr.newRoleModule.requestLink(info.vo.pid, partner.vo.pid)
      this.close()
    })
  }
  override onOpen(param: { info: FighterInfo; partner: FighterInfo }) {
    super.onOpen(param)
    const { info, partner } = param
    const { pid, level, breachLevel } = info.vo
    ModuleMgr.newRoleModule.requestFighterAttrInfo2(pid, level, partner.vo.stars, breachLevel, partner.camp, [])
    DBPlayer.fetch(SUCCESS) // else the first success would wait for its words
  }
  private take({ attrInfo }: { attrInfo: Attrs }) {
    this.after = attrInfo
  }
  override draw() {
    const { info, partner } = this.param
    drawLinked(this.ui.selectItem, info)
    drawLinked(this.ui.addItem, partner)
    this.ui.list.dataSource = attrRows(info.attributes2(), asItems(this.after))
    const own = DB.ins.newRoleDB.getGeneralSKill(info.vo.tid, info)[5] ?? []
    this.ui.skills.dataSource = own.map(({ id, lv }) => ({ id, lv }))
  }
}

/** A spirit has been linked. */
export class NewRoleLinkResultView extends riseWin(SUCCESS)<{ curInfo: FighterInfo; attr: Attrs; stars: number }> {
  static NAME = 'NewRoleLinkResultView'
  override risen = () => ({ info: this.param.curInfo, word: '链接成功', before: this.param.attr, from: this.param.stars })
}

interface Skill {
  tid: number
  curLv: number
  sid: number
}
export class NewRoleLinkSkillTipsView extends panel(NewRoleLinkSkillTipsViewUI)<Skill> {
  static NAME = 'NewRoleLinkSkillTipsView'
  override layer = MvcConst.TOP_LAYER
  override onOpen({ tid, curLv, sid }: Skill) {
    super.onOpen({ tid, curLv, sid })
    drawSkill(sid, this.ui.skillIcon, this.ui.skillName)
    const levels = rowsOf(getFighterLingSkill(tid)?.subId).flatMap(({ id: lv, skillId }) => {
      const skill = getSkillNew(skillId)
      return skill ? { name: skill.name, des: skill.des, lv, isCurrent: lv === curLv } : []
    })
    this.ui.list.dataSource = levels
    this.ui.list.vMoveToIndex(
      Math.max(
        0,
        levels.findIndex(({ isCurrent }) => isCurrent),
      ),
    )
  }
}
