import '#features/events/activity-control/activity-control.module'
import { spots } from '#play'
import { DB, PC } from '#state'
import { checkYoungKingPoint } from './young-king.store'

// The control of events asks for his tasks and claims them.
spots.add('packages/3', {
  func: PC.YOUNGKING,
  shown: () => DB.ins.activityNewDB.youngKing.length > 0,
  red: checkYoungKingPoint,
  page: async () => (await import('./young-king.page')).YoungKingView,
})
