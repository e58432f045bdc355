import { drawItem } from '#cells/draw-item'
import { ItemCellUI } from '#cells/item-cell.layout'
import { pageTabs } from '#cells/page-tabs'
import { board, FOOT, foot, heading, strip } from '#framework/layout/frames'
import { box, button, checkBox, count, icon, image, layout, line, series, use, whole } from '#layout'
import type { Item } from '#state'
import { POSTS, placeOf } from './leaps'
import './wulin-treasure.pictures'

const pond = { x: 0, right: 0, y: -200, bottom: 0, touch: 'self' } as const
/** Tasks, packs and goods lie on its board; the pond itself covers it. */
export const WuLinTreasureMainViewUI = layout([
  whole([image('wulinTreasure/bg/wulinT_imgBg2.jpg', pond), heading('武林秘宝'), board([])]),
  { mc: box([]) },
  whole([foot([{ tabs: pageTabs('wulin-treasure', ['探索', '任务', '礼包', '商店'], {}, { wide: 120 }) }])]),
])

/** A post in the pond with its prize. */
export const PostUI = layout(130, 200, [
  image('wulinTreasure_json.post'),
  { item: use(ItemCellUI, { y: 52, scale: 0.76 }), imgGet: image('common_json.gou', { y: 74, visible: false }) },
])
export const drawPost = (ui: InstanceType<typeof PostUI>, item: Item, isTaken: boolean) => {
  drawItem(ui.item, item)
  ui.imgGet.visible = ui.item.gray = isTaken
}
const place = (post: number) => {
  const { x, y, size } = placeOf(post)
  return { x: Math.round(x - 65 * size), y: Math.round(y - 26 * size), scale: size }
}
export const WuLinTreasureViewUI = layout(
  whole([
    { pondImg: image('wulinTreasure/bg/wulinT_imgBg2.jpg', pond) },
    { leaves: box({ x: 0, right: 0, y: 0, bottom: FOOT, touch: 'none' }, []) },
    image('wulinTreasure_json.title', { x: 10, y: 4 }),
    { btnHelp: button('', 'share_json.share_help', { right: 18, y: 18 }) },
    strip({ right: 72, y: 18, w: 300, h: 46, touch: 'none' }, [{ timeLb: count('剩余时间：29天23时59分', { w: 290, align: 'center' }) }]),
    box({ x: 0, right: 0, y: 70, bottom: FOOT + 150, touch: 'through' }, [
      box({ w: 712, h: 850, touch: 'through' }, [
        // from the far shore to the near one
        series('post', POSTS, (n) => use(PostUI, place(n))),
        { leaps: box({ x: 0, y: 0, w: 0, h: 0, touch: 'none' }, []) },
      ]),
    ]),
    box({ bottom: FOOT + 8, w: 700, h: 138, skin: 'common/bg/itembg.png', rim: 0 }, [
      {
        roundLb: count('第99轮', { x: 22, y: 14, w: 190, size: 26 }),
        timesLb: count('已探索9999次', { x: 22, y: 52, w: 190 }),
        refreshLb: count('23:59:59后恢复', { x: 22, y: 88, w: 190 }),
      },
      { btnExplore: button('', 'common_json.btn_9', { w: 240, h: 88 }) },
      line({ w: 220, h: 50, gap: 8, touch: 'none' }, [{ iconKey: icon(42) }, { txtKey: count('探索 99/1', { size: 26, isHtml: true }) }]),
      { checkBox: checkBox('跳过动画', { right: 18 }) },
    ]),
  ]),
)
