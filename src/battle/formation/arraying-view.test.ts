/*
 * Drives the lineup editor as a player would, with drags and taps on the real view and a fake
 * server that notes what it is asked. Most tests open it through `prepareFight` and then read the
 * team from the store, the buttons from the view or the last request. `beforeEach` closes the
 * editor and empties the notes, but answers set on the server and kinds added to `fights` stay for
 * later tests.
 */
import { beforeEach, expect, test } from 'vitest'
import { pass } from '#base'
import { BattleType as B } from '#battle/battle-type'
import '#battle/battle.module'
import { fights } from '#battle/kinds'
import { resources } from '#engine/resources'
import { tapOn } from '#engine/touch'
import { drag } from '#framework/kit/touches.fixture'
import { ModuleMgr, mvc } from '#mvc'
import { server } from '#net/fake'
import { prepareFight } from '#play/fights'
import { sampleFight } from '#realm/fights/fight'
import { said } from '#said'
import { DB } from '#state'
import type { ArrayingView } from './arraying-view'
import { FOOT } from './formation.layout'
import { muster } from './formation.scene'
import type { ArrayingTeamViewUI } from './side-panels.layout'

muster()
const db = DB.ins.arrayingDB
const view = () => mvc.getView('ArrayingView') as unknown as ArrayingView
/**
 * One digit for each cell, 0 where nobody stands: '123040050' has hero 4 on cell 4 and hero 5 on
 * cell 7. Readable only while the ids have one digit.
 */
const team = () => db.getTempEditParam(db.arrayingType, db.curKey)?.pids.join('')
/** So far above the feet of whoever stands on a cell, from 0. */
const on = (cell: number, above = 30) => {
  // Taken from the cell's own place on the screen, so that the tests hold wherever the layout puts
  // the ground.
  const { x, y } = view().ui.formation.cellBox.children[cell]!.toGlobal({ x: FOOT.x, y: FOOT.y - above })
  return [x, y] as const
}
const ground = () => view().ui.imgBg
const lineup = (list: number[]) => ({ lineups: [{ key: 1, camp: 1, list }] })
beforeEach(() => {
  mvc.getView('ArrayingView')?.close()
  said.length = server.asked.length = 0
})

test('a finger takes whom it sees, to another place or out; another finger changes nothing', () => {
  prepareFight(B.RELIC)
  expect(team()).toBe('123040050')
  drag(ground(), on(0), on(1))
  expect(team()).toBe('213040050')
  const head = on(4, 130)
  // The point with a third figure belongs to the other finger and must not end or divert the drag.
  // Heroes 4 and 2 change places.
  drag(ground(), head, [head[0], head[1] - 9], [9, 9, 1], on(0, 130))
  expect(team(), 'not him who stands behind').toBe('413020050')
  // Hero 4 is let go on a closed cell and so leaves the team; he doesn't return to cell 0.
  drag(ground(), on(0), on(3))
  expect(team(), 'nobody may stand there').toBe('013020050')
  // A single point is a tap, which takes hero 1 out.
  drag(ground(), on(1))
  expect(team()).toBe('003020050')
})

test('each kind of battle leads to a fight or is saved, with what its feature says', () => {
  server.answer = () => lineup([1, 0, 0, 0, 0, 0, 0, 0, 0])
  const buttons = () => {
    const { btnOK, btnSave } = view().ui
    return [btnOK.visible && btnOK.label, btnSave.visible && btnSave.label]
  }
  // The fight is of one type and its lineup is kept under another. A limit of 4 is below the usual
  // five and so gets a line of its own.
  prepareFight(B.TOWER_FIGHT, '1-7', { arrayingType: B.TOWER_WEI_FIGHT, fighterMaxNum: 4 })
  expect([buttons(), view().ui.listCondition.dataSource]).toEqual([['挑战', false], [{ text: '本层最多可上阵武将：4' }]])
  tapOn(view().ui.btnOK)
  expect(server.asked.at(-1)).toMatch(/^lineup_SaveLineup 10 1_1_\[.*\] {2}1-7 9$/)
  fights.add(B.TOP_BATTLE_DEF, { title: '防守布阵', editor: () => ({ teamNum: 3, showBtnSave: true }) })
  // `selectIndex` counts from 0 and `curKey` from 1, so 2 opens the third team.
  prepareFight(B.TOP_BATTLE_DEF, undefined, { selectIndex: 2, layer: 6 })
  expect([buttons(), db.curKey, view().ui.teamTab.labels, view().layer]).toEqual([[false, '保存'], 3, '队伍1,队伍2,队伍3', 6])
  prepareFight(B.WAR_TEMPLE)
  expect([buttons(), db.battleParam], 'not that of the fight before').toEqual([['挑战', false], ''])
  ModuleMgr.arrayingModule.openMainInsArrayingView()
  expect([buttons(), db.arrayingType], 'the story has been told').toEqual([[false, '保存'], B.MAIN_INS_FIGHT])
})

test('a lineup that comes late is shown, unless the player has begun to change what was there', () => {
  server.answer = () => lineup([0, 9, 8, 0, 0, 0, 0, 0, 0])
  prepareFight(B.LAND_WAR_DEF)
  ModuleMgr.arrayingModule.getInfo(3, B.LAND_WAR_DEF)
  expect(team()).toBe('098000000')
  pass(100)
  // This tap takes out hero 9. The same lineup arriving again must not bring him back.
  drag(ground(), on(1))
  ModuleMgr.arrayingModule.getInfo(3, B.LAND_WAR_DEF)
  expect(team()).toBe('008000000')
})

test('a stage that was won while the line was cut isn’t fought again', () => {
  const { worldMapDB } = DB.ins
  // One battle in the stage matches the one team being edited; with another number the editor
  // would close.
  DB.ins.worldMapDB = { getCurInsTab: () => ({ insId: 30_104, battleId: [1] }) } as never
  prepareFight(B.MAIN_INS_FIGHT, 30_103)
  // The editor was opened for 30103, and this notice makes it take 30104 from the map.
  mvc.send('CHAPTER_INSID')
  tapOn(view().ui.btnOK)
  expect(server.asked.at(-1)).toMatch(/ 30104 \d+$/)
  DB.ins.worldMapDB = worldMapDB
})

test('a fight that was asked for as the line broke isn’t offered as if it hadn’t been fought', () => {
  const breakLine = () => ModuleMgr.arrayingModule.takeServer()
  prepareFight(B.RELIC)
  breakLine()
  expect(view().isOpen, 'only its heroes were being chosen').toBe(true)
  // The line breaks inside the request, while the save is still pending. That is what differs from
  // the first break.
  server.answer = () => void breakLine() // before it has answered
  tapOn(view().ui.btnOK)
  expect([server.asked.length, view()?.isOpen ?? false]).toEqual([1, false])
})

test('a team of another fight can be used here, as far as its heroes are free', () => {
  // Hero 7 isn't free here, so his place stays empty and the others keep theirs.
  db.setParamData(B.FRIEND_FIGHT, [{ key: 1, camp: 1, list: [8, 7, 1, 0, 9, 0, 0, 0, 0] }])
  fights.add(B.FRIEND_FIGHT, { title: '好友切磋' })
  prepareFight(B.RELIC)
  tapOn(view().ui.btnTeam)
  const { list } = mvc.getView('ArrayingTeamView')!.container as unknown as InstanceType<typeof ArrayingTeamViewUI>
  const row = list.dataSource.findIndex(({ name }) => name === '好友切磋')
  list.cells[row]!.btnUse.tap()
  expect([team(), mvc.getView('ArrayingTeamView')?.isOpen ?? false], 'the seventh has fallen').toEqual(['801090000', false])
})

test('heroes whom a victory has put on guard don’t tell of it before the fight shows', () => {
  const areMarked = () => {
    // Makes the view list its heroes anew, as any late news would.
    mvc.send('ARRAYING_UPDATE_INFO')
    return view().ui.cellList.dataSource.some(({ busy }) => busy)
  }
  let isWon = false
  prepareFight(B.RELIC, undefined, { busy: () => (isWon ? -1 : 0) })
  const marked: boolean[] = []
  server.answer = () => {
    isWon = true
    // Looked at while the request is still under way, when the marks must be held back.
    marked.push(areMarked())
    return undefined
  }
  tapOn(view().ui.btnOK)
  expect([marked, areMarked()]).toEqual([[false], true])
})

test('a fight that a cut ends before it could show doesn’t leave its editor open', async () => {
  prepareFight(B.RELIC)
  const { picture } = resources
  let come = () => {}
  // A ground that loads only when `come` is called keeps the fight from showing.
  const ground = new Promise<void>((ready) => (come = ready))
  resources.picture = () => ground as never
  server.push('NEW_FIGHT_RECORD', { type: B.RELIC, reports: [sampleFight(1).report], result: 1, battleCamp: 2 })
  ModuleMgr.battleNewModule.takeServer()
  // Can be put back at once, since the fight already waits for the promise it was given.
  resources.picture = picture
  expect(view().isOpen).toBe(true)
  come()
  // The promise settles later, so the closing has to be waited for.
  await expect.poll(() => mvc.getView('ArrayingView')?.isOpen ?? false).toBe(false)
})
