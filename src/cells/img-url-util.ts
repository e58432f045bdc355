import { Media } from '#media'
import { getFighter } from '#play/players'
import { getDressUp } from '#state/dress-up.tables'
import { getFunctionIcon } from '#state/functions.tables'
import { getItemNew } from '#state/items'

type Name = string | number | null | undefined
/** Tables may name a picture by its whole address; where they name none, nothing shows. */
const icon = (folder: string, named: Name) => {
  const name = String(named || '')
  return !name || name.includes('/') ? name : `${folder}/${name}.png`
}

const FILM = 2
/** One that a player has put on. Where films don't play, its picture shows. */
const wornHead = (text: string) => {
  const { showType, showRes, icon: picture } = getDressUp(text.split('_')[1] ?? '') ?? {}
  return icon('item/head', showType === FILM ? picture : showRes || picture)
}

/** Skins for what the tables and players' records name. */
export const ImgUrlUtil = {
  /** Of an item by its id: for prices and stocks. */
  getMiddleItemById: (id = 0) => ImgUrlUtil.getItemIcon(getItemNew(id)?.icon),
  getItemIcon: (name: Name) => icon('item/big', name),
  /** From a player's head text: "sex:2:" and an empty one mean the default heads, "dressUp_7" one that he has put on. */
  getRoleHead(head = '') {
    const [kind, sex] = head.split(':')
    if (head.includes('dressUp')) return wornHead(head) || ImgUrlUtil.getRoleDefaultHead()
    if (!head || kind === 'sex') return sex === '2' ? ImgUrlUtil.getRoleDefaultHead2() : ImgUrlUtil.getRoleDefaultHead()
    return icon('item/head', getFighter(head)?.modelId ?? head)
  },
  /** With stars: any hero of so many. */
  getRoleDefaultHead: (star?: number) => icon('item/head', star ? `default_star${star}` : 'default'),
  getRoleDefaultHead2: () => icon('item/head', 'default2'),
  /** The player's own at the mini-game host. */
  getWeiXinHead: () => Media.accountHead() || ImgUrlUtil.getRoleDefaultHead(),
  getSkillUrl: (name: Name) => icon('skill', name),
  getTalentIcon: (name: Name) => icon('skill', name),
  getTitleImgById: (id: number) => icon('title', getDressUp(id)?.icon),
  getFuncIcon: (id: number) => `functionIcon_json.${getFunctionIcon(id)?.icon || 'star-feast'}`,
  getFashionHeadUrl: (name: Name) => icon('item/head', name),
  getActivityIcon: (name: Name) => icon('activity/activityTab', name),
}
