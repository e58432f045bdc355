import type { getRoleInfo } from '#play/players'
import { table } from './rows'

/** The player's own figure by sex and dress. */
export const roleInfo = table<typeof getRoleInfo>()({
  1: { skinId: { 1: { model: 'liubei', unLockType: 1 } } },
  2: { skinId: { 1: { model: 'sunshangxiang', unLockType: 1 } } },
})
