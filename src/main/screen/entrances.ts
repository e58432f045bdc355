// Entrances of features that know nothing of them.
import { ModuleMgr, mvc } from '#mvc'
import { spots } from '#play'
import { DB, PC } from '#state'

const PRIVATE = 3
const isWritten = () => (DB.ins.chatDB?.unRead?.[PRIVATE] ?? 0) > 0
spots.add('icon/142', { open: () => spots.open('top/chat'), red: isWritten })
spots.add('icon/701', {
  func: PC.FRIEND_ID,
  shown: () => mvc.knows(PC.FRIEND_ID),
  red: () => spots.red('friends'),
})
/** Calls for as long as it is open. */
spots.add('icon/144', { func: 134, shown: () => mvc.knows(134), red: () => true })

/** Heroes that a player of the first days may exchange. */
const CHANGING = [2521, 5516, 6528]
const FIRST_DAYS = 3
const WAY = 60101
/** The strongest of them; of two equals the one that came first. */
const toChange = () => {
  if (DB.ins.serverTimeDB.getNowDayTime() > FIRST_DAYS) return
  const owned = [...(DB.ins.roleDB?._fighterList.values?.() ?? [])].filter(({ tab }) => CHANGING.includes(tab.id))
  return owned.sort((a, b) => b.vo.fightValue - a.vo.fightValue || a.vo.pid - b.vo.pid)[0]
}
spots.add('menu/change-hero', {
  shown: () => !!toChange(),
  open: () => {
    const info = toChange()
    if (!info) return
    ModuleMgr.noticeModule.jumpView(WAY)
    mvc.open('NewRoleCultivateView', { info, index: 0, showGuide: 1 })
  },
})
