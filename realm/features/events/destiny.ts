/*
 * Sells a lasting privilege through a charge and hands out its daily reward. Once the purchase
 * sets active, the hooks registered here add its attributes to the heroes and its bonus to idle
 * income, while a separate daily record tells whether today's share was taken.
 */
import { sold } from '../../server/credit'
import { answers, type Me, own, refuse, today } from '../../server/play'
import { privilegeGod } from '../../tables/commerce/privileges'
import { IDLE } from '../../tables/commerce/vipAccess'
import { SHOW } from '../../tables/factors'
import { everybodyGains, strengtheners } from '../heroes/heroes'
import { incomeBonuses } from '../main/idle'

/** The destiny is bought once; what it gives each day begins with the purchase. */
const GOD = privilegeGod[1]!
const destiny = own('destiny', () => ({ active: false }))
const share = today('destinyToday', () => ({ taken: false }))
const destinyOf = (me: Me) => ({ state: !destiny(me).active ? 0 : share(me).taken ? 2 : 1 })
sold.push((me, charge) => {
  if (charge !== GOD.rechargeId) return false
  if (destiny(me).active) refuse('soldOut')
  // Set before everybodyGains, because the strengthener below yields its attributes only for an
  // active destiny.
  destiny(me).active = true
  everybodyGains(me)
  me.push('PRIVILEGE_GOD_INFO', destinyOf(me))
  me.give(GOD.reward, SHOW.window)
  return true
})
strengtheners.push((of) => (destiny(of).active ? GOD.attrShow : []))
incomeBonuses.push((me, id) => {
  const right = Object.values(GOD.accessTimesDes).find(({ type }) => type === IDLE.bonus[id])
  return destiny(me).active ? (right?.value ?? 0) : 0
})

export default answers({
  PRIVILEGE_GOD_INFO: destinyOf,
  PRIVILEGE_GOD_CLAIM(me) {
    // State 1 means bought and not yet taken today; both 0 (not bought) and 2 (taken) are refused.
    if (destinyOf(me).state !== 1) refuse('early')
    share(me).taken = true
    me.give(GOD.dailyReward, SHOW.window)
    return undefined
  },
})
