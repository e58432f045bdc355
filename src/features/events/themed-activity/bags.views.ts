import { float } from '#cells/feast'
import { drawPrice } from '#features/recruit/card-table/draw-bar'
import { ModuleMgr, mvc } from '#mvc'
import { pay } from '#play'
import { DB } from '#state'
import { AROUND, drawSlot, SubjectActFDViewUI } from './chance.layout'
import { feastPage } from './feast-page'
import { openBag } from './presents'
import { recordWin } from './records'

const db = DB.ins.subjectActDB
const module = ModuleMgr.subjectActModule

/** Lucky bags of several kinds; what may be in one hangs around it. */
export class SubjectActFDView extends feastPage(SubjectActFDViewUI, 1) {
  static NAME = 'SubjectActFDView'
  /** The kind of bag that is being opened. */
  private paid = 1
  override init() {
    super.init()
    const { ui } = this
    float(ui.imgBag, 0, 7)
    ui.imgBag.setClickHandler(module.opened.skip)
    ui.btnOK.setClickHandler(() => this.unpack())
    ui.btnRecord.setClickHandler(() => mvc.open('SubjectActFDRecordView'))
  }
  private get kind() {
    const kinds = db.getKinds()
    return kinds[this.ui.list.selectedIndex] ?? kinds[0]
  }
  override onOpen() {
    this.ui.list.selectedIndex = 0
    super.onOpen()
    module.opened.play = ({ subId }, end) => {
      // The player may have turned to another kind since.
      this.ui.list.selectedIndex = db.getKinds().findIndex(({ kind }) => kind === this.paid)
      const place = db.getPrizes(this.paid).findIndex(({ id }) => id === subId)
      return openBag(this.ui, this.ui[`item${AROUND[place] ?? 1}`], end)
    }
  }
  override onClose() {
    super.onClose()
    module.opened.close()
  }
  private unpack() {
    const { kind } = this
    if (!kind || module.opened.isBusy) return
    pay(kind.cost.slice(0, 1), () => {
      this.paid = kind.kind
      module.requestFDReward(kind.kind)
    })
  }
  override draw() {
    super.draw()
    const { ui, kind } = this
    ui.list.dataSource = db.getKinds()
    if (!kind) return
    ui.imgBag.skin = `subjectAct_json.bag${kind.kind}`
    const prizes = db.getPrizes(kind.kind)
    for (const [i, slot] of AROUND.entries()) {
      const [item] = prizes[i]?.reward ?? []
      ui[`item${slot}`].visible = !!item
      if (item) drawSlot(ui[`item${slot}`], { label: prizes[i]!.label, item })
    }
    drawPrice(ui.iconCost, ui.costNum, kind.cost[0])
    ui.numlineV.value = kind.num
  }
}
export class SubjectActFDRecordView extends recordWin(db.getBagRecords) {
  static NAME = 'SubjectActFDRecordView'
}
