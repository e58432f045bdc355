import { TimeUtils } from '#base'
import { tellNone } from '#cells/places'
import { panel } from '#framework/live'
import { MvcConst } from '#mvc'
import { getItemNew, type Item } from '#state'
import { SubjectActBoxRecordViewUI } from './chance.layout'

/** The window of what was drawn, and when. */
export const recordWin = (records: () => { item?: Item; time: number }[]) =>
  class RecordWin extends panel(SubjectActBoxRecordViewUI) {
    override layer = MvcConst.TIP_LAYER
    override isClickBlank = true
    override draw() {
      const all = records()
      tellNone(this.ui.noneBox, all.length ? '' : '暂无记录')
      this.ui.list.dataSource = all.map(({ item, time }) => ({
        name: item ? `${getItemNew(item.id)?.name ?? ''}X${item.num}` : '',
        time: TimeUtils.dateFormat('yyyy-MM-dd hh:mm:ss', time),
      }))
    }
  }
