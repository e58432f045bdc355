import { App } from '#base'
import { FlyIconUtils } from '#cells/fly-icon'
import type { Component } from '#kit'
import { set } from '#set'
import type { Item } from '#state/items'
import { celebration } from './celebration'
import { BOARD, PromotionUI, REWARDS } from './promotion.layout'

/** Turning light after the skeleton's words. */
const TURNING = 60
/** So long the rewards wait before they fly to where they are kept. */
const WAITING = 700

interface Rank {
  title: string
  badge?: string
  note?: string
}
export interface Promotion {
  from?: Rank
  to?: Rank
  /** `next`: to what they rise; the numbers run there. */
  attrs?: readonly (Item & { next?: number })[]
  rewards?: readonly Item[]
  /** Stands over them. */
  rewardTitle?: string
}
const drawRank = (ui: InstanceType<typeof PromotionUI>['from'], rank?: Rank) => {
  ui.visible = !!rank
  if (!rank) return
  set(ui.badge, { skin: rank.badge ?? '', visible: !!rank.badge })
  ui.badge.parent!.visible = !!rank.badge
  ui.title.text = rank.title
  ui.note.text = rank.note ?? ''
}

/** The lord has won a title, an office, a dress: what it was, what it is now, and what that brings. */
export const promotion = (bone: string) =>
  class Promoted<Param = void> extends celebration(PromotionUI, bone, TURNING)<Param> {
    private isRising = false
    private flight = 0
    promoted(): Promotion | undefined {
      return undefined
    }
    override celebrate() {
      this.isRising = true
      this.draw()
      this.flight = App.timer.doOnce(WAITING, this.fly, this, null, this.flight)
    }
    private fly() {
      const { rewardList: list } = this.ui
      for (const { x, width, dataSource } of list.cells)
        FlyIconUtils.flyGoods(dataSource.id, list.x + x + width / 2, list.y + width / 2, list.parent as Component)
    }
    override onClose() {
      super.onClose()
      App.timer.clearTimer(this.flight)
    }
    override draw() {
      const told = this.promoted()
      if (!told) return
      const { ui, isRising } = this
      const { from, to, attrs = [], rewards = [], rewardTitle = '获得奖励' } = told
      drawRank(ui.from, from)
      drawRank(ui.to, to)
      ui.arrowImg.visible = !!from && !!to
      ui.attrList.dataSource = attrs.map(({ id, num, next }) => ({ of: this, id, num, next: next === undefined || isRising ? next : num }))
      ui.attrBox.visible = attrs.length > 0
      ui.rewardBox.visible = rewards.length > 0
      ui.rewardLb.text = rewardTitle
      ui.rewardList.dataSource = [...rewards]
      const raised = attrs.length ? 0 : BOARD.attrs
      ui.rewardBox.y = REWARDS - raised
      const height = BOARD.h - raised - (rewards.length ? 0 : BOARD.rewards)
      ui.bg.height = height
      ui.bottomBox.y = BOARD.y + height + 14
    }
  }
