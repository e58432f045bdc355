import type { getOnHookFight } from '#main/scene/scene.tables'
import { table } from './rows'

const rebels = ['rebel1', 'rebel2', 'rebel3', 'rebel4']
const [LEAD, FOE] = [1, 2]
/** Whom the idle heroes meet, by chapter. */
const met = (talkType: number, camp: number, des: string) => ({ resF: rebels, fighterNum: 0, talk: [{ talkType, camp, des, id: '0' }] })
export const onHookFight = table<typeof getOnHookFight>()({
  1: met(2, LEAD, '鼠辈，休走！'),
  2: met(2, FOE, '来者何人？'),
  3: met(4, FOE, '好汉饶命！'),
  4: met(3, LEAD, '一鼓作气！'),
  5: met(2, LEAD, '匡扶汉室！'),
})
