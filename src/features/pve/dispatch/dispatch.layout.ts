import { TimeUtils } from '#base'
import { drawHero, type ShownHero } from '#cells/cards'
import { disc } from '#cells/disc.layout'
import { film } from '#cells/films'
import { NewRoleBagCellUI } from '#cells/hero-card.layout'
import { HeroPlace } from '#cells/hero-place'
import { ItemJBN3 } from '#cells/item-cell'
import { dark, FOOT, foot, nameplate, sheet } from '#framework/layout/frames'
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
  price,
  row,
  series,
  text,
  title,
  use,
  whole,
} from '#layout'
import { countdown } from '#play/countdown'
import type { Item } from '#state/items'
import { HeroPickCell } from '#windows/hero-pick.layout'
import './dispatch.pictures'

/** A hero who is on his way. */
export const AdventureMainGridUI = layout(106, 98, [{ bagCell: use(NewRoleBagCellUI, { y: 0, scale: 0.81, touch: 'none' }) }])
export const AdventureMainGrid = cell(AdventureMainGridUI, (ui, hero: ShownHero) => {
  ui.bagCell.selectBox.visible = ui.bagCell.txtName.visible = false
  drawHero(ui.bagCell, hero)
})

/** Something to send heroes out for. */
export interface Errand {
  name: string
  /** Which land it leads through. */
  land: number
  items: readonly Item[]
  /** Who may go: one with so many stars, and one of each camp. */
  stars: number
  camps: readonly number[]
  /** On their way, until then. */
  heroes: readonly ShownHero[]
  end: number
  /** How long it takes. */
  seconds: number
  state: 'waits' | 'runs' | 'done'
  /** The one that the guide shows. */
  isFirst?: boolean
  tap: () => void
}
const LABELS = {
  waits: ['派 遣', 'common_json.btn_15'],
  runs: ['查 看', 'common_json.btn_16'],
  done: ['领 取', 'common_json.btn_Small4'],
} as const
const need = (camp: 1 | 2 | 3) => series('campIcon', [camp], () => image('common_json.smallcamp_1'))
/** Where the road begins and ends on the card. */
const FROM = 34
const TO = 630
export const AdventureItemUI = layout(688, 228, [
  { landImg: image('adventure_json.land1', { x: 0, y: 0 }) },
  {
    nameLb: title('', { x: 24, y: 8, w: 350, h: 52, size: 36, align: 'left' }),
    timeLb: count('', { right: 26, y: 16, w: 240, align: 'right', size: 24 }),
  },
  { rewardList: list(ItemJBN3, { x: 24, y: 62, w: 256, h: 80, across: true, gap: 6, align: 'left' }) },
  { heroList: list(AdventureMainGrid, { x: 24, y: 58, w: 470, h: 98, across: true, gap: 0, align: 'left' }) },
  { btnGo: button('', 'common_json.btn_15', { right: 26, y: 72, w: 150 }) },
  {
    needBox: line({ x: 24, y: 166, w: 420, h: 44, gap: 8, align: 'left' }, [
      hint('需要'),
      { starImg: image('adventure_json.adventure_newimg8'), starLab: text('14星') },
      need(1),
      need(2),
      need(3),
    ]),
  },
  {
    roadBox: box({ x: FROM, y: 136, w: TO - FROM, h: 84, touch: 'none' }, [
      image('adventure_json.road', { x: 0, bottom: 4, w: TO - FROM }),
      { goneImg: image('adventure_json.gone', { x: 2, bottom: 6, w: 200 }) },
      image('adventure_json.goal', { right: -22, bottom: 8 }),
      { travelImg: image('adventure_json.traveller', { x: 0, bottom: 8 }) },
    ]),
  },
])
export const AdventureItem = cell(
  AdventureItemUI,
  (ui, { name, land, items, stars, camps, heroes, end, seconds, state, isFirst, tap }: Errand) => {
    const [label, skin] = LABELS[state]
    ui.landImg.skin = `adventure_json.land${land}`
    ui.nameLb.text = name
    ui.rewardList.visible = state !== 'runs'
    ui.rewardList.dataSource = items
    ui.heroList.visible = state === 'runs'
    ui.heroList.dataSource = heroes
    ui.btnGo.label = label
    ui.btnGo.skin = skin
    ui.btnGo.showPoint = state === 'done'
    ui.roadBox.visible = state !== 'waits'
    ui.needBox.visible = state === 'waits'
    ui.starLab.text = `${stars}星`
    for (const [i, icon] of [ui.campIcon1, ui.campIcon2, ui.campIcon3].entries()) {
      icon.visible = i < camps.length
      icon.skin = camps[i] ? `common_json.smallcamp_${camps[i]}` : ''
    }
    const go = (share: number) => {
      const gone = (TO - FROM - 70) * share
      ui.goneImg.width = gone + 20
      ui.travelImg.x = gone - 20
    }
    go(1)
    const walk = (left: number) => {
      go(1 - Math.min(1, left / seconds))
      return `剩余 ${TimeUtils.format4(left)}`
    }
    countdown(ui.timeLb, end, walk, end ? '已到达' : `历时${TimeUtils.format5(seconds)}`)
    ui.btnGo.guide = isFirst ? '点击奇遇派遣' : ''
    ui.btnGo.setClickHandler(tap)
  },
)
const SCENE = 432
export const AdventureMainViewUI = layout([
  whole([
    { bgImg: image('adventure/bg/inn.jpg', { x: 0, right: 0, y: -100, bottom: 0, touch: 'self' }) },
    { airBox: box({ x: 0, y: 0, w: 720, h: 600, touch: 'none' }, []) },
    nameplate('游历', 'btnHelp'),
    box({ x: 16, y: SCENE - 60, w: 300, h: 52, skin: 'common_json.common_bottom' }, [
      line({ h: 42, gap: 8 }, { costImg: icon(40), costLab: text('游历值 999/999') }),
    ]),
    disc('tips1', 'adventure_json.privilege1', '特权', { right: 116, y: 84 }),
    disc('tips2', 'adventure_json.privilege2', '良驹', { right: 4, y: 84 }),
    { list: list(AdventureItem, { w: 692, y: SCENE, bottom: FOOT, gap: 8 }) },
    { noneLb: count('任务已悉数完成，刷新后另有去处', { y: SCENE + 160, w: 640, align: 'center' }) },
    foot([
      line({ w: 600, h: 80, gap: 24 }, [
        line({ w: 280, h: 76, gap: 6 }, { btnReset: button('刷 新', 'common_json.btn_15'), resetIcon: icon(34), resetLb: price('50') }),
        { btnAll: button('一键领取', 'common_json.btn_Normal4') },
      ]),
    ]),
  ]),
])

/** One thing that is asked of the party: the stars of one hero, or somebody of a camp. */
interface Condition {
  stars?: number
  camp?: number
  isMet: boolean
  tap: () => void
}
const AdventureMainInfoItem3 = cell(
  layout(72, 76, [
    { glowBox: box({ x: 36, y: 38, w: 0, h: 0, touch: 'none' }, []) },
    {
      starBox: box({ x: 0, w: 72, h: 76 }, [
        image('adventure_json.adventure_newimg8', { x: 5, w: 32, h: 32 }),
        { starLab: text('14', { x: 37, w: 32 }) },
      ]),
    },
    { campIcon: image('common_json.smallcamp_1') },
    { doneImg: image('common_json.gou', { right: -4, bottom: -2, w: 28, h: 28 }) },
  ]),
  (ui, { stars, camp, isMet, tap }: Condition) => {
    ui.starBox.visible = !!stars
    ui.starLab.text = String(stars ?? '')
    ui.campIcon.visible = !!camp
    ui.campIcon.skin = camp ? `common_json.smallcamp_${camp}` : ''
    film(ui.glowBox, 'met', isMet ? 'UI2014_1' : '', { scale: 0.6 })
    ui.doneImg.visible = isMet
    ui.setClickHandler(tap)
  },
)
const WIDE = 620
export const AdventureMainInfoViewUI = layout(
  sheet({ title: '游历详情', gap: 8 }, [
    { txtName: title('护送大乔渡江省亲', { w: WIDE }) },
    row({ w: WIDE, skin: 'common_json.row' }, [
      column({ w: 300, gap: 2 }, [hint('达成条件'), { condBox: list(AdventureMainInfoItem3, { w: 292, h: 78, across: true, gap: 1 }) }]),
      column({ w: 290, gap: 2 }, [
        hint('可得奖励'),
        { rewardList: list(ItemJBN3, { w: 262, h: 80, across: true, gap: 6, showHint: true }) },
      ]),
    ]),
    { contentBox: list(HeroPlace, { w: WIDE, h: 112, across: true }) },
    row({ w: WIDE }, [{ timeLab: text('时间：99小时59分59秒') }, line(['消耗：', { costImg: icon(36), costLab: price('999/999') }])]),
    {
      chooseBox: column({ gap: 8 }, [
        { campBox: box({ w: WIDE, h: 64 }, []) },
        { bagList: list(HeroPickCell, { w: WIDE, h: 3 * 150, gap: 0 }) },
        row({ w: 520, gap: 40 }, { oneUpBtn: button('一键上阵', 'common_json.btn_15'), opBtn: button('执 行', 'common_json.btn_Normal4') }),
      ]),
    },
  ]),
)

/** Tells of a privilege and leads to it. */
export const AdventureTipsViewUI = layout([
  { blankImg: dark(0.1) },
  box({ x: 230, y: 120, w: 470, h: 236 }, [
    { tipsImg: image('common/bg/itembg.png', { w: 470, h: 236, touch: 'self' }) },
    { titleLab1: title('[ 云游仆从 ]', { y: 20, w: 420, h: 50, size: 34 }) },
    { descLab1: text('', { y: 78, w: 410, h: 84, lines: 2, isHtml: true }) },
    { btnLab1: hint('前往购买', { y: 180, w: 200, align: 'center', size: 24 }) },
  ]),
])
