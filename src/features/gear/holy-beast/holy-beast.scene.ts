import { mvc, type Views } from '#mvc'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { skillNew } from '#realm/tables/battle/skillNew'
import { charge } from '#realm/tables/charge'
import { privilegeGift } from '#realm/tables/commerce/privileges'
import { factors } from '#realm/tables/factors'
import { godBeastDress, godBeastLing, godBeastLingHatch, godBeastLv, godBeastSlot, godBeastTalentSkill } from '#realm/tables/gear/godBeast'
import { itemNew } from '#realm/tables/itemNew'
import { sampleRows } from '#samples'
import { DB } from '#state'
import './holy-beast.module'
import { HolyBeastHatchSelView as HatchSel, HolyBeastPrivilegeView as Privilege } from './hatching.views'
import { HolyBeastMainView, HolyBeastUpView as Up } from './holy-beast.views'
import * as skills from './skills.views'
import * as skins from './skins.views'
import * as spirits from './spirits.views'

mvc.reg(HolyBeastMainView, Up, HatchSel, Privilege, ...[skills, skins, spirits].flatMap((views) => Object.values(views)))
sampleRows({
  attrName,
  charge,
  factors,
  godBeastDress,
  godBeastLing,
  godBeastLingHatch,
  godBeastLv,
  godBeastSlot,
  godBeastTalentSkill,
  itemNew,
  privilegeGift,
  skillNew,
})
const kinds = [4405, 4423, 4401, 4412, 4441, 4434, 4401, 4411, 4422, 4431, 4445]
const ling = kinds.map((configId, i) => ({ lingId: i + 1, configId, wearPos: [1, 2, 0, 4, 5][i] ?? 0 }))
const show =
  <N extends keyof Views & `HolyBeast${string}`>(name: N, param: Views[N], choosing = false) =>
  () => {
    Object.assign(DB.ins, { vipRight: () => 0 })
    server.push('GOD_BEAST_GET_INFO', {
      level: 39,
      stage: 3,
      danNum: 66,
      ling,
      dresses: [1, 3].map((dressId) => ({ dressId, unlock: 1, wear: Number(dressId === 1), skillLevel: 9 })),
      eggs: [
        { itemId: 4313, endTime: 21_599 },
        { itemId: 4312, endTime: 0 },
        { itemId: 0, endTime: 0 },
      ],
    })
    DB.ins.holyBeastDB.holyBeastBreakFlag = choosing
    for (const spirit of DB.ins.holyBeastDB.getAllLing().slice(5, 9)) spirit.selected = choosing
    mvc.open(name as 'HolyBeastHatchSelView', param as number)
    return mvc.getView(name)!.container!
  }
export const BeastEggs = show('HolyBeastMainView', 0)
export const Beast = show('HolyBeastMainView', 1)
export const BeastSpirits = show('HolyBeastMainView', 2)
export const HolyBeastHatchSelView = show('HolyBeastHatchSelView', 3)
export const HolyBeastPrivilegeView = show('HolyBeastPrivilegeView', undefined)
export const HolyBeastUpView = show('HolyBeastUpView', undefined)
export const HolyBeastStarUpView = show('HolyBeastStarUpView', ling[1]!)
export const HolyBeastSkillTipsView = show('HolyBeastSkillTipsView', undefined)
export const HolyBeastSkillUpView = show('HolyBeastSkillUpView', undefined)
export const HolyBeastSkillChangeView = show('HolyBeastSkillChangeView', undefined)
export const HolyBeastSkinView = show('HolyBeastSkinView', undefined)
export const HolyBeastSkinAttrView = show('HolyBeastSkinAttrView', undefined)
export const HolyBeastBagView = show('HolyBeastBagView', undefined, true)
export const HolyBeastBagSelView = show('HolyBeastBagSelView', undefined)
export const HolyBeastBreakRewardView = show('HolyBeastBreakRewardView', undefined, true)
export const HolyBeastIllustratedView = show('HolyBeastIllustratedView', undefined)
export const HolyBeastTipsView = show('HolyBeastTipsView', { itemid: 4405, pid: 1 })
