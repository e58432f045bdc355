/*
 * Lists the heads, titles, frames and cards that players can wear, with how each is shown and what
 * it costs. Every row goes through one helper that fills in the common fields, so the table states
 * only what differs. The ids are grouped by hundreds, one hundred for each type.
 */
import { DRESS } from '#features/heroes/lord/kinds'
import type { DressUpRow, getDressUp } from '#state/dress-up.tables'
import { table } from '../rows'
import { FEATHER, SILK } from '../things'

const { head: HEAD, title: TITLE, frame: FRAME, card: CARD } = DRESS
const PICTURE = 1
const FILM = 2
/**
 * The picture shown is the icon unless more says otherwise. Because more is spread last, it
 * overrides the defaults: row 105 keeps its icon but shows a film under another name. Without a
 * cost the row has no cost field at all, and its gainWay names events instead of items.
 */
const piece = (type: number, name: string, icon: string, cost: [id: number, num: number] | undefined, more: Partial<DressUpRow> = {}) => ({
  type,
  name,
  icon,
  showType: PICTURE,
  showRes: icon,
  show: 1,
  ...(cost ? { cost: [{ id: cost[0], num: cost[1] }], gainWay: '消耗道具解锁' } : { gainWay: '活动获得' }),
  ...more,
})
/** What players put on to be seen with. Some of it is won at events alone. */
export const dressUp = table<typeof getDressUp>()({
  101: piece(HEAD, '武圣', 'guanyu_saint', [SILK, 20]),
  102: piece(HEAD, '魏武帝', 'caocao_emperor', [SILK, 30]),
  103: piece(HEAD, '银龙照胆', 'zhaoyun_dragon', [SILK, 40]),
  104: piece(HEAD, '闭月', 'diaochan_moon', [SILK, 50]),
  105: piece(HEAD, '凤仪', 'sunshangxiang_empress', [SILK, 60], { showType: FILM, showRes: 'head-sunshangxiang_empress' }),
  201: piece(TITLE, '初出茅庐', '初出茅庐', [FEATHER, 2]),
  202: piece(TITLE, '威震一方', '威震一方', [FEATHER, 10]),
  203: piece(TITLE, '天下无双', '天下无双', undefined),
  204: piece(TITLE, '桃园结义', '桃园结义', [FEATHER, 20]),
  205: piece(TITLE, '国士无双', '国士无双', [FEATHER, 40]),
  206: piece(TITLE, '光耀千秋', '光耀千秋', [FEATHER, 60], { showType: FILM, showRes: 'title-' }),
  301: piece(FRAME, '紫电框', 'frame4', [SILK, 10]),
  302: piece(FRAME, '赤焰框', 'frame6', [SILK, 30]),
  303: piece(FRAME, '天工框', 'frame8', undefined),
  304: piece(FRAME, '琥珀框', 'frame5', [SILK, 20]),
  305: piece(FRAME, '鎏金框', 'frame7', [SILK, 50]),
  306: piece(FRAME, '流光框', 'frame8', [SILK, 60], { showType: FILM, showRes: 'frame-8' }),
  401: piece(CARD, '竹简', 'slips', [FEATHER, 5]),
  402: piece(CARD, '锦帛', 'silk', [FEATHER, 15]),
  403: piece(CARD, '青玉', 'jade', [FEATHER, 30]),
})
