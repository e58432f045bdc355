import { mvc } from '#mvc'
import { mainIns } from '#realm/tables/main/mainIns'
import { mainInsCha } from '#realm/tables/main/mainInsCha'
import { task } from '#realm/tables/task'
import { sampleRows } from '#samples'
import { DB } from '#state'
import '#main/tasks/tasks.module'
import './chapter.module'
import { ChapterEndWin as View } from './chapter.views'

mvc.reg(View)
sampleRows({ mainIns, mainInsCha, task })
export const ChapterEndWin = () => {
  const { taskDB } = DB.ins
  taskDB.setInfo({ ...taskDB.taskInfo.data!, id: 1, guideId: 0, chapter: 30310, nextMainInsId: 30401 })
  taskDB.passRewardInfo = []
  mvc.open('ChapterEndWin', 3)
  return mvc.getView('ChapterEndWin')!.container!
}
