import { iconOf } from '#cells/draw-item'
import { help, TIME, timeStrip } from '#cells/feast.layout'
import { blankHint, strip } from '#framework/layout/frames'
import { box, button, column, count, icon, image, layout, line, price, redDot, series, use } from '#layout'
import type { Item } from '#state'
import { MIDDLE, PETALS, placeOf } from './lotus'
import './new-hero.pictures'

/** What lies on a petal. */
export const NewFighterActServerItemUI = layout(110, 116, [
  { icon: icon(94, { y: -6 }) },
  { lb: count('', { bottom: 0, w: 110, align: 'center', size: 25 }) },
  { getImg: image('common_json.gou', { y: 24, w: 52, h: 52, visible: false }) },
])
export const drawPetal = (ui: InstanceType<typeof NewFighterActServerItemUI>, { id, num }: Item, isTaken: boolean) => {
  ui.icon.skin = iconOf(id)
  ui.icon.alpha = isTaken ? 0.4 : 1
  ui.lb.text = isTaken ? '' : `×${num}`
  ui.getImg.visible = isTaken
}

/** A lotus on the lake under the moon: a present on each petal, the hero in its heart. */
export const NewFighterActServerViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 10 }, [
    box({ w: 700, h: 1010 }, [
      image('newFighterAct/bg/board.jpg', { touch: 'self' }),
      { airBox: box({ x: 10, y: 10, w: 680, h: 990, touch: 'none' }, []) },
      { icon1: image('newFighterAct/bg/武圣馈赠.png', { x: 14, y: 12 }), tipsBtn: help() },
      timeStrip({ x: 26, y: 134 }, { timeLb: count('剩余时间：29天23时59分', TIME) }),
      {
        itemClick: strip({ right: 20, y: 134, w: 190, h: 46 }, [
          line({ w: 180, h: 46, gap: 6, touch: 'none' }, { itemIcon: icon(36), itemNum: price('99999') }),
        ]),
      },
      {
        lotusBox: box({ y: 198, w: 640, h: 640, touch: 'through' }, [
          image('newFighterAct_json.lotus'),
          {
            lightBox: box({ ...MIDDLE, w: 0, h: 0, touch: 'none' }, [
              { lightImg: image('newFighterAct_json.fighterAct_Img25', { x: -130, y: -338, visible: false }) },
            ]),
          },
          series('item', PETALS, (n) => use(NewFighterActServerItemUI, placeOf(n, 110, 116))),
          {
            item10: box({ x: MIDDLE.x - 118, y: MIDDLE.y - 118, w: 236, h: 236, touch: 'self' }, [
              {
                roleIcon: image('newFighterAct/bg/hero_guanyu.png', { w: 220, h: 220 }),
                maskImg: image('newFighterAct_json.round', { w: 220, h: 220 }),
              },
              { tenGetImg: image('common_json.gou', { w: 90, h: 90, visible: false }) },
            ]),
          },
          { joy: box({ ...MIDDLE, w: 0, h: 0, touch: 'none' }, []) },
        ]),
      },
      { btn: button('免 费', 'common_json.btn_9', { bottom: 28, w: 340, h: 92 }), red: redDot({ x: 504, y: 886 }) },
      { lbBox: line({ bottom: 50, w: 300, h: 50, gap: 8, touch: 'none' }, { btnIcon: icon(42), needNum: count('9999', { size: 30 }) }) },
    ]),
    blankHint(),
  ]),
])
