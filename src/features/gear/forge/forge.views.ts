/*
 * Shows the forge as one window whose tabs are narrowed to the workshop of the current page.
 * Choosing a workshop turns to its first offered page, and drawing derives the chosen workshop
 * back from the page, so the two can't drift apart.
 */
import { PC } from '#state'
import { tabWin } from '#windows/tab-win'
import { NewForgeViewUI, PAGES, workshopOf } from './forge.layout'

export * from './combine.views'
export * from './refine.views'
export * from './smelt.views'

/** Three workshops, each with pages of its own. */
export class NewForgeView extends tabWin(NewForgeViewUI, 'forge', PAGES) {
  static NAME = 'NewForgeView'
  static ID = PC.FORGE_ID
  override init() {
    super.init()
    const { workshops } = this.ui
    workshops.selectHandler = (index) => {
      const workshop = workshops.dataSource[index]!
      const page = super.offered().find((page) => workshopOf(page) === workshop)
      // Stops when the page shown is already of this workshop; else choosing it again would throw
      // the player back to its first tab.
      if (page === undefined || this.offered(this.type).includes(page)) return
      this.turnTo(page)
    }
  }
  override offered(turned?: number) {
    const pages = super.offered()
    const workshop = workshopOf(pages.includes(turned!) ? turned! : pages[0]!)
    return pages.filter((page) => workshopOf(page) === workshop)
  }
  override draw() {
    super.draw()
    const { workshops } = this.ui
    workshops.dataSource = [...new Set(super.offered().map(workshopOf))]
    workshops.selectedIndex = workshops.dataSource.indexOf(workshopOf(this.type))
  }
}
