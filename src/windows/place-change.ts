import type { Item } from '#state/items'
import { placesText } from '#state/texts'
import { celebration } from './celebration'
import { PlaceChangeUI } from './place-change.layout'

/** Places from 1; 0: none. */
export interface PlaceChange {
  lastRank: number
  nowRank: number
  reward: readonly Item[]
  /** When that comes. */
  note?: string
}
const FULL = 400
const BARE = 200
const told = (place: number) => (place ? placesText(place) : '未上榜')

/** Tells that the player's place in a ranking is another one, and what it brings. */
export class PlaceChangeWin extends celebration(PlaceChangeUI, 'rankChange')<PlaceChange> {
  override draw() {
    const { ui } = this
    const { lastRank, nowRank, reward, note = '活动结束后发放奖励' } = this.param
    const hasRisen = lastRank && nowRank ? nowRank < lastRank : !lastRank
    ui.imgArrow.skin = `share_json.share_arrow${hasRisen ? 'Up' : 'Down'}`
    ui.nameLb1.text = told(lastRank)
    ui.nameLb2.text = told(nowRank)
    ui.box.visible = reward.length > 0
    ui.contentBox.height = reward.length ? FULL : BARE
    ui.list.dataSource = [...reward]
    ui.noteLb.text = note
  }
}
