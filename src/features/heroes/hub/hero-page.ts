import { FighterCampView } from '#cells/sift'
import type { FighterInfo } from '#features/heroes/roster/fighter-info'
import { page } from '#framework/live'
import { type Box, type Cell, type Component, Image, type Label, type ListBox } from '#kit'
import { DBPlayer } from '#media'
import { set } from '#set'
import { DB } from '#state'
import type { Candidate } from '#windows/hero-pick.layout'

type Heroes = Component & { campBox: Box; cellList: ListBox<Cell<Candidate>>; noneBox: Component & { txtTips: Label } }

/** A bar of camps. `style`: which ones it offers. */
export const campBar = (place: Box, style: number, choose: (camp: number) => void) => {
  const bar = place.ac(new FighterCampView(style))
  bar.ui.y = 0
  bar.selectHandler = ({ campIndex }) => choose(campIndex)
}
/** A page on which heroes are chosen, by camp. */
export const heroPage = <UI extends Heroes>(Layout: new () => UI, style: number) =>
  class extends page(Layout) {
    protected camp = 0
    override init() {
      super.init()
      campBar(this.ui.campBox, style, (camp) => {
        this.camp = camp
        this.ui.cellList.scrollTo(0, 0)
        this.clear()
      })
      this.clear()
    }
    /** What was chosen no longer shows. */
    protected clear() {}
    protected show(heroes: FighterInfo[], none: string, look: (hero: FighterInfo) => Omit<Candidate, 'hero'>) {
      const { cellList, noneBox } = this.ui
      cellList.dataSource = heroes.map((hero) => ({ hero, ...look(hero) }))
      noneBox.visible = !heroes.length
      noneBox.txtTips.text = none
    }
  }

/** Shows a hero who stands and breathes, or the shadow of whoever is awaited. */
export const stand = (host: Box, scale: number, hero?: { tid: number; wearSkin: number }) => {
  const known = host.children.find((one) => one instanceof DBPlayer)
  const shadow =
    host.children.find((one) => one instanceof Image) ?? host.ac(set(new Image('tongquetai_json.nobody'), { x: -130, y: -240 }))
  shadow.visible = !hero
  if (known) known.visible = !!hero
  if (!hero) return
  const model = DB.ins.fighterSkinDB.getSkinRes(hero.tid, hero.wearSkin, 2)
  const figure = set(known ?? host.ac(new DBPlayer(model)), { scaleX: scale, scaleY: scale })
  if (figure.url === model) return
  // Nobody stands under another's name until his own figure has come.
  figure.alpha = 0
  figure.loadComplete = () => {
    figure.alpha = 1
  }
  figure.url = model
}
