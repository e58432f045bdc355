import { panel } from '#framework/live'
import { Image } from '#kit'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import type { Views } from '#names'
import { getFighter, ownSpeaker } from '#play/players'
import { DB, Session } from '#state'
import { NewGuideStoryUI, WelcomeUI } from './guide.layout'

/** "202:words;0:words"; words without a speaker are the player's own. */
const linesOf = (text: string) =>
  text.split(';').flatMap((line) => {
    const [, hero = 0, words = line] = /^(\d+):(.*)/s.exec(line) ?? []
    return words ? [{ hero: Number(hero), words }] : []
  })

/** Heroes tell the player what is going on. A tap brings the next line; after the last one the guide goes on. */
export class NewGuideStory extends panel(NewGuideStoryUI)<Views['NewGuideStory']> {
  static NAME = 'NewGuideStory'
  override layer = MvcConst.TIP_LAYER
  override isAddBG = true
  override isKept = true
  override currencyDisplayId = -1
  private line = 0
  /** All who speak, so that nobody has to be waited for. */
  private readonly roles = new Map<number, Image>()
  override init() {
    super.init()
    for (const one of [this.ui.blank_bg, this.ui.guideBox]) one.setClickHandler(() => this.next())
    this.ui.imgJump.setClickHandler(() => this.close())
  }
  override onOpen(param: Views['NewGuideStory']) {
    for (const { hero } of linesOf(param.words)) {
      const model = getFighter(hero)?.modelId ?? ownSpeaker()
      if (!this.roles.has(hero)) this.roles.set(hero, this.ui.roleBox.ac(new Image(`guide/bg/${model}.png`)))
    }
    super.onOpen(param)
  }
  private next() {
    this.line++
    if (this.line >= linesOf(this.param.words).length) this.close()
  }
  override draw() {
    const { ui, param, line } = this
    const { hero = 0, words = '' } = linesOf(param.words)[line] ?? {}
    const row = getFighter(hero)
    ui.nameLab.text = row?.name ?? DB.ins.playerInfo.name
    ui.descLabel.text = words
    for (const one of ui.roleBox.children) one.visible = one === this.roles.get(hero)
  }
  override onClose() {
    super.onClose()
    const { taskId, step, type } = this.param
    mvc.send('Guide_Close_View', { taskId, step })
    ModuleMgr.guideModule.goNextStep(type)
  }
}

/** The first thing that a new player sees, once. */
export class WelcomeView extends panel(WelcomeUI) {
  static NAME = 'WelcomeView'
  override layer = MvcConst.TIP_LAYER
  override isAddBG = true
  override isKept = true // the main screen is still opening beneath it
  override currencyDisplayId = -1
  override initialize() {
    super.initialize()
    const hero = this.companion
    if (hero) this.setUIRes(`guide/bg/${hero.modelId}.png`) // else an empty stage would greet the player
  }
  override init() {
    super.init()
    this.ui.btn.setClickHandler(() => this.close())
  }
  /** Who came last. */
  private get companion() {
    const [chosen] = [...(DB.ins.newRoleDB?.getSortCards(true) ?? [])].sort((a, b) => b.vo.pid - a.vo.pid)
    return getFighter(chosen?.tab.id ?? 0)
  }
  override draw() {
    const row = this.companion
    this.ui.wordsLb.text = row ? `末将${row.name}，愿随主公征战天下！` : ''
    this.ui.nameLb.text = [...(row?.name ?? '超级橙将')].join('\n')
    this.ui.img.skin = row ? `guide/bg/${row.modelId}.png` : ''
  }
  override onClose() {
    super.onClose()
    Session.getInstance().isShowWelcome = false
  }
}
