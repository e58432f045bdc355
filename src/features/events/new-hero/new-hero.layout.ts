import { feast, help, left, TIME, timeStrip } from '#cells/feast.layout'
import { rate } from '#cells/goals.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { rewards } from '#cells/item-cell'
import { sideDiscs } from '#cells/side-discs'
import { brief } from '#engine/words'
import { blankHint, FOOT, foot, sheet, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  column,
  count,
  hint,
  icon,
  image,
  layout,
  line,
  list,
  name,
  price,
  redDot,
  row,
  series,
  text,
  use,
  whole,
} from '#layout'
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
  ui.icon.skin = ImgUrlUtil.getMiddleItemById(id)
  ui.icon.alpha = isTaken ? 0.4 : 1
  ui.lb.text = isTaken ? '' : `×${brief(num)}`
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
            item10: box({ x: MIDDLE.x - 118, y: MIDDLE.y - 118, w: 236, h: 236, touch: 'none' }, [
              {
                roleIcon: image('newFighterAct/bg/hero_guanyu.png', { w: 220, h: 220 }),
                maskImg: image('newFighterAct_json.round', { w: 220, h: 220 }),
              },
              { tenGetImg: image('common_json.gou', { w: 90, h: 90, visible: false }) },
            ]),
          },
          { heartBox: box({ x: MIDDLE.x - 84, y: MIDDLE.y - 84, w: 168, h: 168, touch: 'self' }, []) },
          { joy: box({ ...MIDDLE, w: 0, h: 0, touch: 'none' }, []) },
        ]),
      },
      { btn: button('免 费', 'common_json.btn_9', { bottom: 28, w: 340, h: 92 }), red: redDot({ x: 504, y: 886 }) },
      { lbBox: line({ bottom: 50, w: 300, h: 50, gap: 8, touch: 'none' }, { btnIcon: icon(42), needNum: count('9999', { size: 30 }) }) },
    ]),
    blankHint(),
  ]),
])

const BENCH = 262
/** The hero of the event waits in the ring; beneath him is told what the player's best fight brings. */
const ring = () =>
  [
    { stage: box({ x: 0, right: 0, y: 190, bottom: FOOT + BENCH + 14, touch: 'none' }, []) },
    { sides: sideDiscs(5, { right: 6, y: 184 }) },
    box({ x: 6, right: 6, bottom: FOOT + 4, h: BENCH, skin: 'common/bg/itembg.png' }, [
      column({ gap: 8 }, [
        row({ w: 648, h: 40 }, { levelLb: text('伤害等级：10级'), bestLb: text('最高伤害：1234.56万', { w: 330, align: 'right' }) }),
        rate(648),
        row({ w: 648, h: 100, gap: 16 }, [
          box({ w: 348, h: 100 }, [{ rewardList: rewards(348), noneLb: hint('挑战伤害达成等级可获得每日奖励', { w: 344, lines: 2 }) }]),
          { btnFight: button('挑 战', 'common_json.btn_9', { w: 280, h: 88 }) },
        ]),
        hint('每日奖励于21点通过邮件发放，挑战次数不限', { w: 644, align: 'center' }),
      ]),
    ]),
  ] as const
/** The trial as a page of a hero's event. */
export const FighterNewActPageUI = layout([...feast('newFighterAct/bg/ring.jpg'), whole(ring())])
/** The same as an event of its own. */
export const NewFighterActMainViewUI = layout([
  ...feast('newFighterAct/bg/ring.jpg'),
  whole([
    ...ring(),
    { titleImg: image('newFighterAct/bg/新将降临.png', { x: 6, y: 14, w: 364, h: 93 }), tips: help() },
    timeStrip({ x: 22, y: 122 }, { timeLb: left() }),
    foot([]),
  ]),
])

/** A level of damage, from where on it is reached, and what it brings each day. */
const NewFighterActRewardItem = cell(
  layout(
    600,
    row({ skin: 'common_json.row', gap: 10 }, [
      column({ w: 216, gap: 2, align: 'left' }, { levelLb: name('10级', { size: 30 }), needLb: hint('需求伤害：1234.56万', { w: 214 }) }),
      { items: rewards(330) },
    ]),
  ),
  (ui, { level, text, items }: { level: number; text: string; items: Item[] }) => {
    ui.levelLb.text = `${level}级`
    ui.needLb.text = text
    ui.items.dataSource = items
  },
)
/** What each level of damage brings, and beneath it what the player's own does. */
export const NewFightActRewardViewUI = layout(
  sheet({ title: '奖励预览' }, [
    { list: list(NewFighterActRewardItem, { w: 600, h: 560, gap: 10 }) },
    text('我的奖励', { w: 600 }),
    box({ w: 600, h: 116 }, [
      {
        myItem: list(NewFighterActRewardItem, { w: 600, h: 116 }),
        noneLb: hint('挑战伤害达成等级可获得每日奖励', { w: 600, align: 'center' }),
      },
    ]),
    hint('每天21点通过邮件发放', { w: 600, align: 'center' }),
  ]),
)
