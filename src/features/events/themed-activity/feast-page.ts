import { panel } from '#framework/live'
import type { Button, Component, Image, Label } from '#kit'
import { mvc } from '#mvc'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { dress } from './dress'
import './themed-activity.module'

const HELP = 3_160_000
type Page = Component & Parameters<typeof dress>[0] & { txtTime: Label; btnHelp: Button; imgBg: Image }

/** A page of the feast that runs: decked out for its theme, with the time left and its rules. `tab` 0: what leads to all others. */
export const feastPage = <UI extends Page>(layout: new () => UI, tab: number) =>
  class FeastPage extends panel(layout) {
    /** A page may be opened again under another theme. */
    protected type = 0
    override init() {
      super.init()
      this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP + tab))
    }
    override onOpen() {
      const { type = 1 } = DB.ins.subjectActDB.getCurTab() ?? {}
      if (type !== this.type) {
        this.type = type
        this.deck()
      }
      super.onOpen()
    }
    /** What depends on the theme alone. */
    protected deck() {
      dress(this.ui, this.type)
    }
    override draw() {
      drawTimeLeft(this.ui.txtTime, DB.ins.activityNewDB.endOf(PC.SUBJECT_ACT))
    }
  }
