import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { ItemJBN3 } from '#cells/item-cell'
import { drawMedal } from '#cells/medal'
import type { RankEntry } from '#cells/rank-cell'
import { ABOVE_FOOT, BILL, pageWall, timeLeft } from '#cells/sale.layout'
import { heading } from '#framework/layout/frames'
import { box, button, cell, column, count, hint, image, layout, list, name, price, text, use, whole } from '#layout'
import type { Item } from '#state'
import './level-race.pictures'

export interface Racer {
  rank: number
  /** Left out: nobody has come so far yet. */
  holder?: Pick<RankEntry, 'playerName' | 'playerHead' | 'playerId' | 'titleWear' | 'wearHeadFrame' | 'level'>
  /** "通关18-12" */
  stage: string
  items: readonly Item[]
}
const WIDE = 704
const HIGH = 128
const things = (x: number, w: number) => list(ItemJBN3, { x, w, across: true, align: 'left', showHint: true })
export const LevelSpeedItemUI = layout(WIDE, HIGH, [
  { bgImg: image('levelspeed_json.bg', { x: 0, y: 0 }) },
  { imgIcon: image('rank_json.rank_imgRank1', { x: 12 }), rankTxt: price('', { x: 12, w: 70, size: 32, align: 'center' }) },
  { item: use(HeadItemCell2UI, { x: 90, scale: 0.86 }), nullImg: image('rank_json.rank_imgNull', { x: 98, visible: false }) },
  {
    lvBg: image('common_json.bagbg', { x: 90, bottom: 14, w: 95 }),
    lvTxt: count('', { x: 90, bottom: 12, w: 95, size: 21, align: 'center' }),
  },
  {
    nameTxt: name('', { x: 198, y: 22, w: 220, h: 40, size: 25, align: 'left' }),
    desTxt: hint('', { x: 198, y: 66, w: 220, h: 32, align: 'left' }),
  },
  { list: things(424, 268) },
])
export const LevelSpeedItem = cell(LevelSpeedItemUI, (ui, { rank, holder, stage, items }: Racer) => {
  const isTaken = !!holder
  ui.bgImg.skin = isTaken ? 'levelspeed_json.bg' : 'levelspeed_json.bgEmpty'
  drawMedal(ui.imgIcon, ui.rankTxt, rank)
  ui.item.visible = ui.lvBg.visible = isTaken
  ui.nullImg.visible = !isTaken
  if (holder) {
    const head = headOf(ui.item)
    head.setDateByHead(holder.playerHead, holder.playerId ?? 0, holder.titleWear, 0.5)
    head.showFrame(holder.wearHeadFrame ?? 0)
  }
  ui.lvTxt.text = holder ? `${holder.level}级` : ''
  ui.nameTxt.text = holder?.playerName ?? '虚位以待'
  ui.desTxt.text = isTaken ? stage : `${stage}上榜`
  ui.list.dataSource = [...items]
})

const OWN = 150
/** Who has come furthest through the story. */
export const LevelSpeedViewUI = layout(
  whole([
    pageWall(),
    box({ y: 0, w: 720, h: BILL, touch: 'through' }, [
      { bannerImg: image('levelspeed/bg/road.png', { x: -120, right: -120, y: -100 }) },
      { raceBox: box({ x: 0, y: 196, w: 720, h: 200, touch: 'none' }, []) },
      { titleLabel: heading('关卡竞速') },
      column({ x: 28, y: 86, w: 346, align: 'left', gap: 10 }, [
        timeLeft(),
        box({ w: 342, h: 80, skin: 'common_json.common_bottom', rim: [14, 8, 14, 8] }, { desLb: text('', { lines: 2, size: 22 }) }),
      ]),
      { goBtn: button('前往关卡', 'common_json.btn_New4', { right: 20, y: 96, w: 190, h: 72 }) },
    ]),
    { list: list(LevelSpeedItem, { y: BILL, w: WIDE, bottom: ABOVE_FOOT + OWN, gap: 4, showHint: true }) },
    box({ x: 0, right: 0, bottom: ABOVE_FOOT - 14, h: OWN, skin: 'common/bg/itembg.png', rim: 0 }, [
      box({ w: 700, h: OWN }, [
        hint('我的排名', { x: 20, y: 12, w: 100, align: 'center' }),
        {
          imgIcon: image('rank_json.rank_imgRank1', { x: 34, y: 50 }),
          rankTxt: price('', { x: 12, y: 62, w: 116, h: 44, size: 26, align: 'center' }),
        },
        { myItem: use(HeadItemCell2UI, { x: 132, scale: 0.86 }) },
        {
          nameTxt: name('', { x: 238, y: 34, w: 184, h: 40, size: 25, align: 'left' }),
          desTxt: hint('', { x: 238, y: 78, w: 184, h: 32, align: 'left' }),
        },
        { rewardList: things(426, 268) },
      ]),
    ]),
  ]),
)
