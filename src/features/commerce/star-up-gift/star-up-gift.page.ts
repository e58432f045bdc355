import { StarUpGiftViewUI } from '#features/commerce/package-hub/aims.layout'
import { aimsPage } from '#features/commerce/package-hub/aims.page'
import { ModuleMgr } from '#mvc'
import { DB } from '#state'

const db = DB.ins.starUpGiftDB
export const StarUpGiftView = aimsPage(StarUpGiftViewUI, {
  end: () => db.end,
  words: '将星璀璨！活动期间提升武将星级，即可领取丰厚奖励。',
  lines: db.getTasks,
  ask: () => ModuleMgr.starUpGiftModule.sendGetInfo(),
  help: 304_001,
})
