/*
 * Lays out the window in which somebody is chosen to be sent to a city: a list of players with
 * their heroes, and below it what the order costs. The view turns its data into Envoy records; an
 * item draws one of them and calls its go on a tap, so neither the store nor the server is touched
 * here.
 */
import { TimeUtils } from '#base'
import { headOf } from '#cells/head-cell'
import { HeadItemCell2UI } from '#cells/head-cell.layout'
import { HeroPlace, type Placed } from '#cells/hero-place'
import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { sheet } from '#framework/layout/frames'
import { box, button, cell, hint, icon, image, layout, line, list, name, price, text, use } from '#layout'
import { countdown } from '#play/countdown'
import './land-war.pictures'

/**
 * The rows, their list and the line with the cost share this width.
 */
const WIDE = 620
export interface Envoy {
  playerId: number
  name: string
  head: string
  frame: number
  power: string
  /** Where he stands. */
  city: string
  heroes: Placed[]
  /** The server second until which he rests. */
  rests: number
  go: () => void
}
/** Somebody who can be sent, and his heroes. */
export const LandWarDispatchItemUI = layout(WIDE, 228, [
  image('common_json.row', { x: 0, y: 0, w: WIDE, h: 228 }),
  { headItem: use(HeadItemCell2UI, { x: 16, y: 10, scale: 0.76, touch: 'none' }) },
  {
    playerName: name('', { x: 116, y: 12, w: 300, align: 'left' }),
    powerTxt1: price('', { x: 116, y: 46, w: 300, align: 'left' }),
    cityLb: hint('', { x: 116, y: 78, w: 300, align: 'left' }),
  },
  { btnDispatch: button('调 遣', 'common_json.btn_Small4', { right: 16, y: 14, w: 150 }) },
  { cdTime: hint('', { right: 8, y: 80, w: 220, size: 21, align: 'center' }) },
  { list: list(HeroPlace, { x: 14, y: 110, w: 592, across: true, gap: 14 }) },
])
export const LandWarDispatchItem = cell(
  LandWarDispatchItemUI,
  (ui, { playerId, name, head, frame, power, city, heroes, rests, go }: Envoy) => {
    headOf(ui.headItem).setDateByHead(head, playerId)
    headOf(ui.headItem).showFrame(frame)
    headOf(ui.headItem).setCanTouch(false)
    ui.playerName.text = name
    ui.powerTxt1.text = `战力：${power}`
    ui.cityLb.text = `驻地：${city}`
    ui.list.dataSource = heroes
    // Gray until countdown reports that the rest is over; the second function then frees the
    // button and empties the text. Without this line a ui filled a second time would keep the
    // state of the player before.
    ui.btnDispatch.gray = true
    countdown(
      ui.cdTime,
      rests,
      (left) => `调遣冷却：${TimeUtils.format5(left)}`,
      () => {
        ui.btnDispatch.gray = false
        return ''
      },
    )
    // Set whether gray or not: the view's order checks the rest again and does nothing while it
    // lasts.
    ui.btnDispatch.setClickHandler(go)
  },
)
/** Who can be sent to a city, and what that costs. */
export const LandWarDispatchViewUI = layout(
  sheet({ title: '调兵遣将', gap: 14 }, [
    box({ w: WIDE, h: 770 }, [
      { list: list(LandWarDispatchItem, { w: WIDE, h: 770, gap: 8 }) },
      { noneBox: use(ShowNoneViewUI, { visible: false }) },
    ]),
    line({ w: WIDE, h: 48, gap: 8 }, [
      { desc: text('只可调遣大本营中的玩家，调遣需要消耗迁城令', { size: 23 }), itemIcon: icon(40), itemCount: price('99') },
    ]),
  ]),
)
