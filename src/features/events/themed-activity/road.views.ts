import { brief } from '#engine/words'
import { holdersOf } from '#features/pve/holders'
import { panel } from '#framework/live'
import { Box, Image } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import { GlobalFuc } from '#play'
import { set } from '#set'
import { DB, rowsOf } from '#state'
import { feastPage } from './feast-page'
import {
  chapterAt,
  ROAD,
  SubjectActAssistFightViewUI,
  SubjectActAssistItem2UI,
  SubjectActAssistItemUI,
  SubjectActAssistRewardViewUI,
  SubjectActAssistViewUI,
} from './road.layout'
import { getSubjectActivityAssistC } from './themed-activity.tables'
import { themeOf } from './themes'

const db = DB.ins.subjectActDB
/** How far a chapter has come, as its pictures are called. */
const NOW = 1
const CLEARED = 2
const AHEAD = 3

/** A road that climbs from chapter to chapter. */
export class SubjectActAssistView extends feastPage(SubjectActAssistViewUI, 3, (type) => [`road${type}`]) {
  static NAME = 'SubjectActAssistView'
  private way?: Box
  /** `shown`: the stage that has been brought into sight. */
  private banners: { chapterId: number; ui: InstanceType<typeof SubjectActAssistItemUI>; shown?: number }[] = []
  protected override deck() {
    super.deck()
    this.way?.destroy()
    const way = this.ui.itemPanel.addChild(set(new Box(), { width: 720, height: ROAD }))
    this.way = way
    way.addChild(set(new Image(), { skin: `subjectAct_json.road${this.type}`, y: 0 }))
    this.banners = db.road.map((chapterId, s) => {
      const ui = way.addChild(s % 2 ? new SubjectActAssistItemUI() : new SubjectActAssistItem2UI())
      set(ui, { x: 0, y: chapterAt(s) })
      ui.imgBgBottom.skin = `subjectAct/bg/sujectAct_zzSelDi${this.type}.png`
      ui.iconBox.setClickHandler(() => mvc.open('SubjectActAssistRewardView'))
      return { chapterId, ui }
    })
  }
  override onClose() {
    super.onClose()
    db.updateOnceRed(true)
    mvc.send('SUBJECT_ACT_INFO')
  }
  override draw() {
    super.draw()
    const next = db.getCurAssistChapterInfo()
    for (const banner of this.banners) {
      const { chapterId, ui, shown } = banner
      const { name = '', icon = 0, tier } = getSubjectActivityAssistC(chapterId) ?? {}
      const state = next.chapterId === chapterId ? NOW : db.isCleared(chapterId) ? CLEARED : AHEAD
      ui.imgBgBottom.visible = state === NOW
      ui.imgBg.skin = `subjectAct_json.subjectAct_zzIcon${icon}_${state}`
      ui.imgBg2.skin = `subjectAct_json.subjectAct_zzTitle${this.type}_${state}`
      ui.imgNameBg.skin = `subjectAct_json.subjectAct_zzPage${this.type}_${state}`
      ui.txtName.text = [...name].join('\n')
      ui.imgYTG.visible = state === CLEARED
      ui.imgRed.visible = db.checkChapterReward(chapterId)
      const stages = rowsOf(state === NOW ? tier : {})
      ui.list.dataSource = stages.map(({ id }) => ({
        tier: id,
        state: id < next.tier ? 'done' : id === next.tier ? 'now' : 'later',
        skin: themeOf(this.type).stages[id === next.tier ? 1 : 0],
        tap: () => void (id === next.tier && mvc.open('SubjectActAssistFightView', next)),
      }))
      if (state !== NOW || shown === next.tier) continue // after that the list is the player's
      banner.shown = next.tier
      ui.list.hReveal(stages.findIndex(({ id }) => id === next.tier)) // three fit
    }
  }
}

export class SubjectActAssistFightView extends panel(SubjectActAssistFightViewUI)<{ chapterId: number; tier: number }> {
  static NAME = 'SubjectActAssistFightView'
  override isClickBlank = true
  override isBare = true
  override init() {
    super.init()
    this.ui.btnOK.setClickHandler(() => ModuleMgr.subjectActModule.toFight())
  }
  override draw() {
    const { chapterId, tier } = this.param
    const next = db.getCurAssistChapterInfo()
    // Beaten meanwhile: its button would lead to the stage after it.
    if (next.chapterId !== chapterId || next.tier !== tier) return this.close()
    const { battleId = 0, award = [], power = 0 } = getSubjectActivityAssistC(chapterId)?.tier[tier] ?? {}
    this.ui.list.dataSource = holdersOf(battleId).map((lineupData) => ({ lineupData }))
    this.ui.powerBox.visible = power > 0
    this.ui.txtPower.text = `战力：${brief(power)}`
    this.ui.listReward.dataSource = GlobalFuc.showReward(award, false)
  }
}

export class SubjectActAssistRewardView extends panel(SubjectActAssistRewardViewUI) {
  static NAME = 'SubjectActAssistRewardView'
  override isClickBlank = true
  override isBare = true
  override draw() {
    this.ui.list.dataSource = db.getChapters(() => this.close())
  }
}
