import { mvc } from '#mvc'
import { DB, MainTab, tip } from '#state'

/** Opens something of the legion's. Whoever follows a way there without having one is led to those he could join. */
export const forMembers = (open: () => void) => () => {
  if (DB.ins.armyDB.hasAramy()) return open()
  tip('请先加入军团')
  mvc.send('CHANGE_MAIN_VIEW', MainTab.LEGION)
}
