import { panel } from '#framework/live'
import type { Button, Component, Image, Label } from '#kit'
import { mvc } from '#mvc'
import { DB, PC } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { dress, themed } from './dress'
import './themed-activity.module'

const HELP = 3_160_000
type Page = Component & Parameters<typeof dress>[0] & { txtTime: Label; btnHelp: Button; imgBg: Image }

const typeNow = () => DB.ins.subjectActDB.getCurTab()?.type ?? 1

/** A page of the feast that runs: decked out for its theme, with the time left and its rules. `tab` 0: what leads to all others; `parts`: pictures of its theme without which it can't begin. */
export const feastPage = <UI extends Page>(layout: new () => UI, tab: number, parts: (type: number) => string[] = () => []) =>
  class FeastPage extends panel(layout) {
    /** A page may be opened again under another theme. */
    protected type = 0
    /** Waits for its own theme, else it would begin in the dark. */
    override initialize() {
      const type = typeNow()
      for (const file of this.config.resList) file.path = themed(file.path, type)
      for (const name of [`title${type}`, `subjectAct_time${type}`, ...parts(type)]) this.setUIRes(`subjectAct_json.${name}`)
    }
    override init() {
      super.init()
      this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP + tab))
    }
    override onOpen() {
      if (!DB.ins.subjectActDB.info) return this.close() // it ended during a fight
      const type = typeNow()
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
