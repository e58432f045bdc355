import { getParameterSec } from '#state/tables'
import { Hit } from './events'

/** Where the table of parameters keeps what fights reckon with. */
const FIGHT = 2
const number = (section: number) => Number(getParameterSec(FIGHT, section) ?? 0)

/** What fights reckon with. Chances and shares are in ten-thousandths. */
export const FightConst = {
  Check_Distance_To_Fight_Grid_Num: 1,
  Damage_Type_Normal: Hit.normal,
  Damage_Type_Crit: Hit.critical,
  Damage_Type_Miss: Hit.miss,
  DAMAGE_TYPE_PHY: 1,
  DAMAGE_TYPE_MAG: 2,
  DAMAGE_TYPE_ATK: 3,
  DAMAGE_TYPE_HP: 4,
  DAMAGE_TYPE_FIX: 5,
  getRandBase: 10_000,

  getControlCd: () => number(2),
  getHitBaseValue: () => number(3),
  getCritBaseValue: () => number(4),
  /** As a share of 1. */
  getBaseAntiHurt: () => number(5) / FightConst.getRandBase,
  getLevelAntiHurt: () => number(6),
  getCritHurtBaseValue: () => number(7),
  getHitRange: () => number(8),
  getCriticalRange: () => number(9),
  getWeakCoefficient: () => number(10),
}
