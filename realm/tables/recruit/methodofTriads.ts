/*
 * Registers a feature that gives out tens of heroes, with its name and icon, and lists five tens,
 * each with a leading fighter and one condition for joining.
 */
import type { getMethodofTriads } from '#features/recruit/ten-draw/ten-draw.store'
import { functionIcon, icon, TOP } from '../functionIcon'
import { functionOpen } from '../functionOpen'
import { extend, table } from '../rows'

const TEN_DRAW = 530
const NAME = '三顾茅庐'
extend(functionOpen, { [TEN_DRAW]: { name: NAME } })
extend(functionIcon, { [TEN_DRAW]: icon(TEN_DRAW, TOP, 3, 1, ['三顾', 'fan-people']) })

const STAGE = 1
const LEVEL = 2
/**
 * The number means what cond says: ten(203, LEVEL, 15) waits for level 15, ten(301, STAGE, 15) for
 * stage 15.
 */
const ten = (fighterId: number, cond: number, num: number) => ({ fighterId, order: { 1: { condition: [{ cond, num }] } } })
/** Tens of heroes: who leads them, and when they join. */
export const methodofTriads = table<typeof getMethodofTriads>()({
  1: ten(202, STAGE, 5),
  2: ten(203, LEVEL, 15),
  3: ten(301, STAGE, 15),
  4: ten(101, LEVEL, 30),
  5: ten(402, STAGE, 30),
})
