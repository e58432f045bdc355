import { FighterSiftView } from '#cells/sift'
import { page } from '#framework/live'
import { ModuleMgr } from '#mvc'
import { DB } from '#state'
import { type BookLine, CARDS, IN_A_LINE, RolesBookViewUI, TITLE } from './codex.layout'

/** The bar of the roster's other pages. */
const SIFT = 1

/** All heroes that there are, and which of them the player has had. */
export class RolesBookView extends page(RolesBookViewUI) {
  private readonly sift = new FighterSiftView(SIFT)
  override init() {
    super.init()
    const { siftBox, btnGetReward, list } = this.ui
    siftBox.ac(this.sift)
    this.sift.selectHandler = ({ campIndex, fighterIndex }) => {
      DB.ins.rolesBookDB.choose(campIndex, fighterIndex)
      list.scrollTo(0, 0)
    }
    btnGetReward.setClickHandler(() => ModuleMgr.newRoleModule.getRoleBookActiveReward(DB.ins.rolesBookDB.toTake()))
  }
  override onTabOpen() {
    this.sift.updateList()
    super.onTabOpen()
  }
  override draw() {
    const { grades, bookTabs, getQuaColor, toTake } = DB.ins.rolesBookDB
    const { list, noneBox, countLb, btnGetReward } = this.ui
    list.dataSource = grades.flatMap(({ name, quality, heroes }): BookLine[] => [
      { title: name, color: getQuaColor(quality), height: TITLE },
      ...Array.from({ length: Math.ceil(heroes.length / IN_A_LINE) }, (_, i) => ({
        heroes: heroes.slice(i * IN_A_LINE, (i + 1) * IN_A_LINE),
        height: CARDS,
      })),
    ])
    noneBox.visible = !grades.length
    const won = bookTabs.filter(({ id }) => DB.ins.newRoleDB.tableStateMap.has(id)).length
    countLb.text = `已获得:${won}/${bookTabs.length}`
    btnGetReward.visible = toTake().length > 0
  }
}
