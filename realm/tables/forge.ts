import { PC } from '#state/function-ids'
import { functionOpen } from './functionOpen'
import { extend } from './rows'

extend(functionOpen, { [PC.FORGE_ID]: { name: '天工炉', playerLv: 2 } })
