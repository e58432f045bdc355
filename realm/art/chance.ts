import { BOWL } from './chance/bowl'
import { CABINET } from './chance/cabinet'
import { COMPASS } from './chance/compass'
import { DIG } from './chance/dig'
import { GROVE } from './chance/grove'
import { LANTERNS } from './chance/lanterns'
import { MONEY_TREE } from './chance/money-tree'
import { TITLES } from './chance/parts'
import { THRONE } from './chance/throne'
import { TICKETS } from './chance/tickets'
import { UMBRELLA } from './chance/umbrella'

/** Games of chance: each has a place of its own and one large thing in it that moves. */
export const CHANCE = {
  ...BOWL,
  ...CABINET,
  ...COMPASS,
  ...DIG,
  ...GROVE,
  ...LANTERNS,
  ...MONEY_TREE,
  ...TITLES,
  ...THRONE,
  ...TICKETS,
  ...UMBRELLA,
}
