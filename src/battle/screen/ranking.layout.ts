import { box, button, count, image, layout, panel } from '#layout'
import './battle.pictures'

export const ROW = 32
/** So many rows show; the others are scrolled to. */
export const MOST = 6
/** A fighter's place in the ranking. Folded, only his head is left. */
export const BattleRankItemUI = layout(230, 30, {
  boxContent: box({ x: 0, y: 0, w: 230, h: 30 }, [
    { imgBg: image('battleNew_json.rankOwn', { x: 0, y: 0 }) },
    { imgBar: image('battleNew_json.battleNew_rankBar0', { x: 58, y: 2, w: 170, h: 26, alpha: 0.8 }) },
    {
      txtName: count('', { x: 62, w: 84, h: 30, size: 21, align: 'left' }),
      txtValue: count('', { x: 144, w: 82, h: 30, size: 21, align: 'right' }),
    },
    { imgRank: image('battleNew_json.medal1', { x: 0, y: 1 }), txtRank: count('', { x: 2, w: 24, h: 30, size: 21 }) },
  ]),
  imgHead: image('battleNew/rankHead/guanyu.jpg', { x: 27, y: 1, w: 28, h: 28 }),
})
/** Who has dealt, taken or healed how much up to now. */
export const RankingUI = layout(236, 300, {
  rankTitleBox: box({ x: 0, y: 0, w: 192, h: 38 }, [
    image('common_json.common_bottom', { x: 0, y: 0, w: 192, h: 38 }),
    {
      txtKind: count('输出排行', { x: 10, w: 112, h: 38, size: 22, align: 'left' }),
      boxRefresh: box({ x: 126, y: 0, w: 64, h: 38, touch: 'self' }, { txtNext: count('切换', { size: 21, color: '#ffdf8a' }) }),
    },
  ]),
  btnHide: button('', 'common_json.btn_common_arrow2', { x: 194, y: -2, w: 42, h: 42, ansTime: 500 }),
  list: panel({ x: 0, y: 42, w: 236, h: ROW * MOST }),
  imgBuffLink: box({ x: 0, y: 42, w: 130, h: 36, touch: 'self' }, [
    image('common_json.common_bottom', { w: 130, h: 36 }),
    { txtBuff: count('状态详情', { size: 21 }) },
  ]),
})
