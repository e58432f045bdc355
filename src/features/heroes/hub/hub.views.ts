/*
 * Builds the hub window on the shared tab frame and passes on the views of its neighbours, so one
 * import brings them along. Its help button hands HELP to TipsShow as one text, line breaks
 * included.
 */
import { MvcConst, mvc } from '#mvc'
import { PC } from '#state'
import { tabWin } from '#windows/tab-win'
import { TongquetaiMainViewUI } from './hub.layout'

export * from './exchange.views'
export * from './return.views'
export * from './star.views'

const HELP = `升星：选择武将，放入所需的材料武将即可升星，四星武将可一键批量升星。
遣散：遣散多余的武将，获得将魂与武将经验。
重生：武将还原为1级，返还升级材料。
回退：7星及以上武将重置为5星。
置换：将高星武将换为另一名武将，星级不变。`

/** The terrace: what heroes too many can become. */
export class TongquetaiMainView extends tabWin(TongquetaiMainViewUI, 'hub') {
  static NAME = 'TongquetaiMainView'
  static ID = PC.TONG_QUE
  override lv = MvcConst.VIEW_LV_1
  override isBare = true
  override init() {
    super.init()
    this.ui.btnHelp.setClickHandler(() => mvc.open('TipsShow', { text: HELP }))
  }
}
