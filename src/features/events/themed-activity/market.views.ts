import { DB } from '#state'
import { feastPage } from './feast-page'
import { SubjectActShopViewUI, SubjectActTaskViewUI } from './market.layout'

const db = DB.ins.subjectActDB
/** Those of each day come first. */
const GROUPS = [
  { name: '日常任务', group: 2 },
  { name: '活跃任务', group: 1 },
]

export class SubjectActTaskView extends feastPage(SubjectActTaskViewUI, 4) {
  static NAME = 'SubjectActTaskView'
  override init() {
    super.init()
    this.ui.tab.selectHandler = () => this.ui.list.scrollTo()
  }
  override onOpen() {
    this.ui.tab.selectedIndex = 0
    super.onOpen()
  }
  override draw() {
    super.draw()
    const { tab, list } = this.ui
    tab.dataSource = GROUPS.map(({ name, group }) => ({ name, red: db.checkTaskRewardAllByType(group) }))
    list.dataSource = db.getTaskTabs(GROUPS[Math.max(0, tab.selectedIndex)]!.group)
  }
}

export class SubjectActShopView extends feastPage(SubjectActShopViewUI, 5) {
  static NAME = 'SubjectActShopView'
  override draw() {
    super.draw()
    this.ui.list.dataSource = db.getShopTabs()
  }
}
