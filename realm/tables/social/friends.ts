import { PC } from '#state/function-ids'
import { functionIcon, icon, PEOPLE } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend } from '../rows'

/** Talk between servers. */
const CROSS_SERVER = 1081
extend(functionOpen, { [CROSS_SERVER]: { name: '跨服聊天', playerLv: 10 } })
const FRIENDS = 701
extend(functionIcon, { [FRIENDS]: icon(PC.FRIEND_ID, PEOPLE, 3, 0, ['好友', 'cups-people']) })
