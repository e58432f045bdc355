import { RENEWING } from '#features/social/settings/kinds'
import { factors } from '../factors'
import { extend } from '../rows'
import { JADE } from '../things'

/** What another name costs, and to become a man or a woman. */
export const RENEWAL = { id: JADE, num: 200 }
extend(factors, { [RENEWING]: { value: `[1,${RENEWAL.id},${RENEWAL.num}]` } })
