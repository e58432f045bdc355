// What developers can type besides what stands in `commands` already.
import type {} from '#main/tasks/tasks.messages'
import { LEVEL, refuse } from '../../server/play'
import { fighter } from '../../tables/fighter'
import { KIND } from '../../tables/itemNew'
import { mainIns } from '../../tables/main/mainIns'
import { heroes, raise } from '../heroes/heroes'
import { commands } from '../social/chat'
import { post } from '../social/mail'
import { stage, told } from './stages'
import { goToTask } from './tasks'

/**
 * Upper bound for one mail command: asking for 5000 letters posts 1000.
 */
const MOST = 1000
Object.assign(commands, {
  'hero add': (me, id = 0, level = 1, extra = 0) => {
    // Checked before anything is given, so an unknown id leaves the player as he was.
    if (!fighter[id]) refuse('unknown')
    me.give([{ type: KIND.hero, id, num: 1, extra }])
    // The new hero is taken to be the last in the list, so `give` has to append him.
    raise(me, heroes(me).at(-1)!.pid, { level: Math.max(1, level) })
  },
  'level set': (me, level = 1) => {
    me.player.values[LEVEL] = Math.max(1, level)
  },
  'task setId': goToTask,
  'stage setId': (me, id = 0) => {
    if (!mainIns[id]) refuse('unknown')
    // Changed before the push, so that what `told` builds can reflect the new stage.
    stage(me).next = id
    me.push('TASK_INFO', told(me))
  },
  guide: (me, guideId = 0) => me.push('TASK_GUIDE_TRIGGER', { guideId }),
  'mail add': (me, num = 1) => {
    // Odd letters carry an item, even ones nothing: of three letters, the first and third bring
    // something.
    for (let i = 1; i <= Math.min(num, MOST); i++) post(me, `第${i}封信;传令兵`, '前线无事。', ...(i % 2 ? [{ id: 1001, num: 1 }] : []))
  },
} satisfies typeof commands)

export default {}
