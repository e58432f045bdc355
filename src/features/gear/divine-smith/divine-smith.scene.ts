import '#features/heroes/roster/cultivation.module'
import { mvc } from '#mvc'
import type { Views } from '#names'
import { server } from '#net/fake'
import { attrName } from '#realm/tables/attrName'
import { blacksmith, blacksmithAttr, blacksmithBless, blacksmithSkin } from '#realm/tables/gear/blacksmith'
import { itemNew } from '#realm/tables/itemNew'
import { heroes, sampleRows } from '#samples'
import { DB } from '#state'
import './divine-smith.module'
import * as views from './divine-smith.views'

const { BlacksmithTab1, BlacksmithTab2, ...windows } = views
mvc.reg(...Object.values(windows))
sampleRows({ attrName, blacksmith, blacksmithAttr, blacksmithBless, blacksmithSkin, itemNew })
const info = {
  blacksmithDatas: [
    { blacksmithId: 1, lv: 39, exp: 79_000, wearSkin: 11, skins: [{ key: 11, value: 0 }] },
    { blacksmithId: 2, lv: 0, exp: 0, wearSkin: 0, skins: [] },
  ],
  holes: [1, 2, 3, 4],
  blessDatas: [{ key: 1, value: 1, valueStr: '' }],
}
const show =
  <N extends keyof Views>(name: N, param: Views[N]) =>
  () => {
    server.push('PARTNER_BASE_BO', { partnerInfos: heroes.map(({ tid, stars }, i) => ({ pid: i + 1, tid, stars, level: 999 })) })
    DB.ins.blacksmithDB.update(info)
    server.answer = () => info
    mvc.open(name as 'BlacksmithSkinView', param as number)
    return mvc.getView(name)!.container!
  }
export const SmithMasters = show('BlacksmithMainView', 0 as never)
export const SmithBlessing = show('BlacksmithMainView', 1 as never)
export const BlacksmithSkinView = show('BlacksmithSkinView', 1)
export const BlacksmithHolesView = show('BlacksmithHolesView', undefined)
export const BlacksmithHolesSelectWin = show('BlacksmithHolesSelectWin', 2)
