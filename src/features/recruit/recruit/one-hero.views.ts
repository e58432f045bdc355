import { getSkillNew } from '#cells/cards'
import { drawStars } from '#cells/stars'
import { Tween } from '#engine/tween'
import { panel } from '#framework/live'
import { MvcConst, mvc } from '#mvc'
import { getFighter } from '#play/players'
import { set } from '#set'
import { DB } from '#state'
import { RecruitOneAlertUI } from './one-hero.layout'

declare module '#names' {
  interface Views {
    RecruitOneAlert: { id: number; star?: number }
  }
  interface Notices {
    ZhaoMu_Open_Update: []
    ZhaoMu_Close_Update: []
  }
}
/** Shows a hero whom the player has just won. */
export class RecruitOneAlert extends panel(RecruitOneAlertUI)<{ id: number; star?: number }> {
  static NAME = 'RecruitOneAlert'
  override layer = MvcConst.TIP_LAYER
  override lv = MvcConst.VIEW_LV_2
  override isClickBlank = true
  override onOpen(param: { id: number; star?: number }) {
    super.onOpen(param)
    mvc.send('ZhaoMu_Open_Update')
    const { roleImg, infoBox } = this.ui
    const { x } = roleImg
    Tween.removeTweens(roleImg)
    Tween.removeTweens(infoBox)
    Tween.get(set(roleImg, { x: x - 120, alpha: 0 })).to({ x, alpha: 1 }, 320)
    Tween.get(set(infoBox, { alpha: 0 }))
      .wait(260)
      .to({ alpha: 1 }, 200)
  }
  override draw() {
    const { id, star = 0 } = this.param
    const row = getFighter(id)
    if (!row) return this.close()
    const { ui } = this
    ui.roleImg.skin = `role/newbig/${DB.ins.fighterSkinDB?.getSkinRes(id, 0) ?? row.modelId}.png`
    ui.nameLabel.text = row.name
    ui.campIcon.skin = `common_json.smallcamp_${row.camp}`
    drawStars(ui.starBox, star > 0 ? star : row.initialStar)
    const skills = [row.skill1, row.skill2, row.skill3, row.skill4].flatMap((steps) => steps?.[0] ?? [])
    ui.list.dataSource = skills.flatMap((step) => {
      const skill = getSkillNew(step.id)
      if (!skill) return []
      const vo = { lv: 1, skillId: step.id, skillData: [step], fighterId: id }
      return { icon: skill.icon, name: skill.name, tap: () => mvc.open('NewRoleSkillInfoView', vo) }
    })
  }
  override onClose() {
    super.onClose()
    mvc.send('ZhaoMu_Close_Update')
  }
}
