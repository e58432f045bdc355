import { PC } from '#state/function-ids'
import { factors } from '../factors'
import { DAILY, functionIcon, icon } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend } from '../rows'

/** Days after which a mail ends. */
export const VALIDITY = 30
extend(functionOpen, { [PC.MAIL]: { name: '邮件' } })
extend(functionIcon, { [PC.MAIL]: icon(PC.MAIL, DAILY, 3, 0, ['邮件', 'letter-people']) })
extend(factors, { 30030: { value: String(VALIDITY) } })
