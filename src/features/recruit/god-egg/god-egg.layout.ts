import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ImgUrlUtil } from '#cells/img-url-util'
import { rewards } from '#cells/item-cell'
import { drawMedal } from '#cells/medal'
import { sideDiscs } from '#cells/side-discs'
import { nothing } from '#cells/small-cells.layout'
import { drawBar } from '#features/recruit/card-table/draw-bar'
import { banner, theatre } from '#features/recruit/card-table/host'
import { backdrop, board, foot, heading, leaf, placeOf, sheet, strip } from '#framework/layout/frames'
import {
  box,
  button,
  cell,
  checkBox,
  column,
  count,
  hint,
  image,
  layout,
  list,
  name,
  price,
  redDot,
  row,
  space,
  tab,
  text,
  use,
  whole,
} from '#layout'
import { spots } from '#play'
import { showPlayer } from '#play/players'
import { DB, type Item, PC } from '#state'
import { getActivityControl } from '#state/events.tables'
import { RankRewardItem } from '#windows/rank.layout'
import type { Place } from './god-egg.store'
import './god-egg.pictures'

const TABS = [
  ['扭蛋', 'godEgg_json.btn_godEgg_draw'],
  ['排行', 'godEgg_json.btn_godEgg_rank'],
  ['累计', 'godEgg_json.btn_godEgg_reward'],
  ['礼包', 'godEgg_json.btn_godEgg_shop'],
] as const
/** Each event may have a sign of its own. */
const eventIcon = () => getActivityControl(DB.ins.activityConfigDB.getSerialId(PC.GODEGG) ?? 0)?.icon
const GodEggBtn = cell(
  layout(120, 122, [
    { haloImg: image('common_json.halo', { y: -2, w: 98, h: 98 }), iconImg: image('godEgg_json.btn_godEgg_draw', { y: 2 }) },
    { nameLb: count('', { bottom: 0, w: 118, align: 'center' }), red: redDot({ x: 86, y: 2 }) },
  ]),
  (ui, type: number) => {
    const [name, skin] = TABS[type]!
    const icon = type ? '' : eventIcon()
    ui.iconImg.skin = icon ? ImgUrlUtil.getActivityIcon(icon) : skin
    ui.nameLb.text = name
    ui.haloImg.visible = ui.selected
    ui.red.visible = spots.red(`godEgg/${type}`)
  },
)
export const GodEggMainViewUI = layout([
  whole([backdrop(placeOf('神蛋机')), heading('神蛋机'), board([])]),
  { mc: box([]) },
  whole([foot([]), { tabs: list(GodEggBtn, { right: 30, bottom: 8, w: 570, h: 122, across: true }) }]),
])

/** The stage on which the machine stands. */
export const GodEggViewUI = layout(
  whole([
    ...theatre('draw/stage/eggs.jpg', 'petal'),
    { titleImg: banner('godEgg_json.title') },
    strip({ y: 150, w: 330, h: 80 }, [
      column({ gap: 0 }, { timeLb: hint('', { w: 310, align: 'center' }), integralLb: hint('', { w: 310, align: 'center' }) }),
    ]),
    { stage: box({ bottom: 278, w: 460, h: 660, touch: 'none' }, []) },
    { sides: sideDiscs(2, { right: 8, bottom: 640 }) },
    drawBar({ bottom: 148 }, ['扭蛋一次', '扭蛋十次']),
    { checkBox: checkBox('跳过动画', { x: 12, bottom: 640 }) },
  ]),
)

export interface RankLine {
  rank: number
  place?: Place
  items: Item[]
  /** The points that it takes. */
  need: number
  isOwn?: boolean
}
export const GodEggRankItemUI = layout(640, 136, [
  image('common_json.row'),
  { chosenImg: image('common_json.chosen', { w: 616, h: 112 }) },
  row({ gap: 10 }, [
    box(
      { w: 78, h: 112, touch: 'none' },
      { imgRank: image('rank_json.rank_imgRank1'), txtRank: price('未上榜', { w: 78, align: 'center' }) },
    ),
    box({ w: 96, h: 112, touch: 'through' }, [
      { headItem: use(HeadItemCell2UI, { scale: 0.86 }), nullImg2: image('common_json.headFrame', { scale: 0.86 }) },
      { lvBar: image('common_json.bagbg', { y: 2 }), lv: count('', { y: 0, w: 95, size: 20, align: 'center' }) },
    ]),
    column({ align: 'left', gap: 2 }, { txtName: name('', { w: 190, size: 22, lines: 2 }), txtConsume: hint('积分：99999', { w: 190 }) }),
    { list: rewards(206) },
  ]),
])
const GodEggRankItem = cell(GodEggRankItemUI, (ui, { rank, place, items, need, isOwn = false }: RankLine) => {
  drawMedal(ui.imgRank, ui.txtRank, rank)
  ui.headItem.visible = ui.lvBar.visible = !!place
  ui.nullImg2.visible = !place
  ui.chosenImg.visible = isOwn && !!place
  if (place) {
    const head = headOf(ui.headItem)
    head.setDateByHead(place.head, place.playerId, place.titleWear, 0.5)
    head.showFrame(place.wearHeadFrame)
  }
  ui.lv.text = place ? `${place.level}级` : ''
  ui.txtName.text = place ? `【${place.serverName}】\n${place.playerName}` : isOwn ? '' : '上榜条件'
  ui.txtConsume.text = place ? `积分：${place.integral}` : isOwn ? '' : `积分：${need}`
  ui.list.dataSource = items
  ui.setClickHandler(() => showPlayer(place?.playerId ?? 0))
})
const RULES =
  '活动期间，每次扭蛋均可获得1点扭蛋积分，根据扭蛋积分进行排名（部分名次有积分要求）。活动结束时根据扭蛋积分排名，发放奖励（通过邮件发送）。'
export const GodEggRankViewUI = layout(
  leaf([
    { txtDesc: text(RULES, { w: 630, lines: 4, size: 21, fixed: true }) },
    row({ w: 630 }, [
      { txtTime: hint('活动剩余时间：29天23时59分', { isHtml: true }) },
      space(),
      { btnDetail: button('排名奖励', 'common_json.btn_15') },
    ]),
    { list: list(GodEggRankItem, { w: 640, gap: 6 }) },
    name('我的排名'),
    { myItem: list(GodEggRankItem, { w: 640, h: 136 }) },
  ]),
)
export const GodEggRankRewardViewUI = layout(
  sheet({ title: '排行榜', gap: 10 }, [
    row({ w: 612 }, [name('排名', { w: 130 }), name('奖励'), space()]),
    { list: list(RankRewardItem, { w: 612, h: 640, gap: 6 }) },
    hint('活动结束后，根据最终排名，通过邮件发送奖励'),
  ]),
)

interface Record {
  time: string
  /** Whose it is, where all are listed. */
  who: string
  items: Item[]
}
const GodEggRecordItem = cell(
  layout(
    600,
    column({ skin: 'common_json.row', align: 'left', gap: 4 }, [
      row({ w: 570 }, { nameLb: name('', { size: 22 }), timeLb: hint('2026-12-23 23:59', { w: 210, align: 'right' }) }),
      { list: rewards(570) },
    ]),
  ),
  (ui, { time, who, items }: Record) => {
    ui.nameLb.text = who
    ui.timeLb.text = time
    ui.list.dataSource = items
  },
)
export const GodEggRecordViewUI = layout(
  sheet({ title: '抽奖记录' }, [
    { tab: tab('个人记录,全服记录', 'common_json.tab_12') },
    box({ w: 620, h: 660 }, { list: list(GodEggRecordItem, { w: 600, h: 660, gap: 8 }), noneLb: nothing('暂无记录') }),
  ]),
)
