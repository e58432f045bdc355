/*
 * Sets up the notebook's store, its view and red dots, and carries messages between server and
 * store. The requests return nothing to their callers: replies arrive at the handlers registered
 * in init, which change the store and then send NOTEBOOK_INFO.
 */
import { Module, ModuleMgr, mvc } from '#mvc'
import { MsgConst, MsgFun } from '#net/messages'
import { Net } from '#net/socket'
import { keepFresh, spots } from '#play'
import { DB, PC } from '#state'
import { NotebookDB } from './notebook.store'
import './functions.messages'

declare module '#names' {
  interface Notices {
    NOTEBOOK_INFO: []
  }
  interface Modules {
    notebookModule: NotebookModule
  }
  interface Stores {
    notebookDB: NotebookDB
  }
  interface Views {
    NotebookView: undefined
  }
}
const ICON = 567
/** The notebook's pages. */
export const PAGES: Readonly<Record<number, string>> = { 1: '养成', 2: '征战', 3: '结交' }

const db = new NotebookDB()
DB.ins.notebookDB = db
mvc.later(() => import('./notebook.views'), 'NotebookView', PC.NOTEBOOK)
// Object.keys gives strings, while checkRed compares the page with a numeric type, hence Number.
for (const type of Object.keys(PAGES)) spots.add(`notebook/${type}`, { red: () => db.checkRed(Number(type)) })
spots.add(`icon/${ICON}`, { func: PC.NOTEBOOK, red: () => spots.red('notebook') })

export class NotebookModule extends Module {
  override init() {
    const { cmds } = Net
    const tell = () => mvc.send('NOTEBOOK_INFO')
    // Sets the counts by task key and keeps those that aren't named, so a message about one task
    // is enough. Listeners are told once, after the last.
    const note = (tasks: { key: number; value: number }[]) => {
      for (const { key, value } of tasks) db.manualTask.set(key, value)
      tell()
    }
    cmds.on(MsgConst.S_FUNCTION_MANUAL_INFO, ({ functionReward, functionTaskReward, taskInfo }) => {
      // The lists are copied because later claims are pushed onto them. Both are in place before
      // note sends the notice.
      Object.assign(db, { manualOpenReward: [...functionReward], manualTaskReward: [...functionTaskReward] })
      note(taskInfo)
    })
    cmds.on(MsgConst.S_FUNCTION_MANUAL_REWARD, ({ functionType }) => {
      // Before the first information there is no list, and the claim isn't recorded; the
      // information brings the full list. The list of task rewards begins empty, so it needs no
      // such check.
      db.manualOpenReward?.push(functionType)
      tell()
    })
    cmds.on(MsgConst.S_FUNCTION_MANUAL_TASK_REWARD, ({ functionType }) => {
      db.manualTaskReward.push(functionType)
      tell()
    })
    cmds.on(MsgConst.S_FUNCTION_MANUAL_TASK_MSG, ({ keyValue }) => note(keyValue))
  }
  /**
   * Progress of tasks bears on the entries, so news of tasks is among the reasons to ask again.
   */
  override takeServer = keepFresh({ func: PC.NOTEBOOK, ask: () => this.getNotebookInfo(), on: ['TASK_INFO_UPDATE'] })
  getNotebookInfo = () => MsgFun.functionManual_FunctionManualInfo()
  getOpenReward = (id: number) => MsgFun.functionManual_FunctionManualReward(id)
  getTaskReward = (id: number) => MsgFun.functionManual_FunctionManualTaskReward(id)
}
ModuleMgr.notebookModule = new NotebookModule()
