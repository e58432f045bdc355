import { expect, test, vi } from 'vitest'
import { pass } from '#base'
import { ModuleMgr, mvc } from '#mvc'
import { decodeArgs, encodeRefusal, encodeReply } from '#net/codec'
import { type Line, Net } from '#net/socket'
import { rng } from '#realm/art/random'
import '#realm/features/gear/bag'
import answers from '#realm/features/heroes/three-kingdoms'
import { type Answers, BAG_SIZE, lines, type Refusal, turn } from '#realm/server/play'
import { playerWith } from '#realm/server/test-player'
import { errors } from '#realm/tables/error'
import { factors } from '#realm/tables/factors'
import { INK, TREASURE, threeKEquip, threeKLv, threeKShow, threeKTask, threeKUnlock } from '#realm/tables/heroes/threeK'
import { itemNew } from '#realm/tables/itemNew'
import { shown } from '#said'
import { DB, HeroInfo, setTabDatas } from '#state'
import '#windows/popitem.module'
import './three-kingdoms.module'
import type { Piece } from './three-kingdoms.store'
import type { ThreeKView } from './three-kingdoms.views'

setTabDatas({ factors, itemNew, threeKEquip, threeKLv, threeKShow, threeKTask, threeKUnlock })
DB.ins.playerInfo = new HeroInfo()
Object.assign(DB.ins, { serverTimeDB: { nowServerSecond: 1, getNowDayTime: () => 1 } })
DB.ins.functionIds.push(90136, 90137)
const { threeKDB: db, bagDB } = DB.ins
const { threeKModule: module } = ModuleMgr

// The real rules behind a line that can break before an answer comes, or after the server has done its part.
const { player } = playerWith(1_000_077)
type Trouble = 'lost request' | 'lost answer' | 'refused' | 'full bag' | undefined
let trouble: () => Trouble = () => undefined
const asked: string[] = []
/** Answers that are still on their way. */
let late: (() => void)[] | undefined
const refused: number[] = []
const connect = () => {
  const own: Line = {
    binaryType: 'arraybuffer',
    readyState: 1,
    onopen: null,
    onmessage: null,
    onerror: null,
    onclose: null,
    close() {},
    send(frame) {
      const { name, serial, args } = decodeArgs(frame)
      asked.push(name)
      const fault = name === 'THREE_KING_DRAW' ? trouble() : undefined
      const cut = () => own.onclose?.({} as CloseEvent)
      if (fault === 'lost request') return cut()
      let frames: Uint8Array[] = []
      lines.set(player.id, { send: (one) => void frames.push(one), drop() {}, kick() {} })
      try {
        if (fault === 'refused') throw Object.assign(new Error(), { code: errors.server.code })
        if (fault === 'full bag') {
          player.values[BAG_SIZE] = 0
          vi.spyOn(Math, 'random').mockReturnValueOnce(0).mockReturnValueOnce(0.99) // a belt lies between the pages
        }
        const answer = (answers as Answers)[name] as (...all: unknown[]) => object | undefined
        turn(player, (me) => encodeReply(name, answer(me, ...args) ?? {}, serial))
      } catch (error) {
        frames = [encodeRefusal(name, serial, (error as Refusal).code)]
        refused.push((error as Refusal).code)
      }
      player.values[BAG_SIZE] = 300
      if (fault === 'lost answer') return cut()
      const arrive = () => {
        for (const one of frames) own.onmessage?.({ data: one.slice().buffer } as MessageEvent)
      }
      if (late) late.push(arrive)
      else arrive()
    },
  }
  return own
}
Net.open = connect
const join = () => {
  Net.connect('')
  module.takeServer()
  pass(200)
}
const book = () => player.own.records as { level: number; equips: Piece[]; waiting: Piece; config: { key: number; value: number }[] }

test('a thousand pages turn by themselves through cuts, refusals and a full bag', async () => {
  const random = rng('pages')
  const open = vi.spyOn(mvc, 'open')
  vi.spyOn(console, 'debug').mockReturnValue() // others hear what the bag has
  join()
  expect([db.secondMsg, db.checkRed()]).toEqual([undefined, false])
  player.own.records = {
    level: 6,
    next: 0,
    unlocked: [],
    equips: [],
    waiting: { id: 0, quality: 0, type2: 0, fightValue: 0 },
    config: book().config,
  }
  player.bag[INK] = 5000
  bagDB.getItemNumById = (id) => player.bag[id] ?? 0
  join()
  mvc.open('ThreeKView')
  expect(await shown<ThreeKView>('ThreeKView')).toBeDefined()
  open.mockClear().mockReturnValue()

  // The realm's own word on what has happened to each piece.
  let drawn = 0
  const lost: Piece[] = []
  const worn = (slot: number) => book().equips.find(({ type2 }) => type2 === slot)
  const wanted = ({ type2, quality, fightValue }: Piece) => {
    const [fine, power, both] = book().config.map(({ value }) => value)
    const rival = worn(type2)
    if (!rival) return true
    const [isFine, isStronger] = [quality >= fine!, fightValue > rival.fightValue]
    return power ? (both ? isFine && isStronger : isFine || isStronger) : isFine
  }
  const draw = (answers as Answers).THREE_KING_DRAW!
  Object.assign(answers, {
    THREE_KING_DRAW(...args: Parameters<typeof draw>) {
      const before = book().waiting
      const isLost = before.id > 0 && wanted(before)
      const answer = draw(...args)
      drawn++
      if (isLost) lost.push(before)
      return answer
    },
  })
  const troubles: Trouble[] = ['lost request', 'lost answer', 'refused', 'full bag']
  trouble = () => (random() < 0.06 ? random.pick(troubles) : undefined)

  let stops = 0
  while (drawn < 1000) {
    if (!Net.socket.connected) {
      expect(db.autoDraw).toBe(false)
      join()
    }
    if (random() < 0.1)
      module.requestSecondStageUpdateConfig({ 1: random.pick([30, 50, 80]), 2: random.pick([0, 1]), 3: random.pick([0, 1]) })
    module.start()
    const turns = Math.floor(random() * 12)
    for (let i = 0; i < turns && db.autoDraw; i++) pass(800)
    if (db.autoDraw) {
      module.stop()
      stops++
      const before = asked.length
      pass(5000)
      expect(asked.length, 'stopped').toBe(before)
    }
    if (!Net.socket.connected) continue
    // What stopped it is decided on: kept if it is stronger.
    expect(db.pending?.id ?? 0).toBe(book().waiting.id)
    const { pending } = db
    if (pending) module.requestEquip(pending.fightValue > (worn(pending.type2)?.fightValue ?? 0))
    expect(db.pending).toBeUndefined()
  }
  expect(lost).toEqual([])
  expect(new Set(refused)).toEqual(new Set([errors.server.code, errors.equipsFull.code]))
  expect(5000 - player.bag[INK]!, 'each page is paid once').toBe(drawn)
  expect([stops > 20, book().equips.length, player.values[TREASURE]! > 0]).toEqual([true, 11, true])
  expect(db.secondMsg?.equips).toEqual(book().equips)
  open.mockClear()
  ModuleMgr.popitemModule.delayPopExtral()
  expect(open, 'what lay between the pages was shown with each').not.toHaveBeenCalled()
  open.mockRestore()
})

test('no page turns while a decision is on its way', () => {
  const open = vi.spyOn(mvc, 'open').mockReturnValue()
  trouble = () => undefined
  const shows = () => open.mock.calls.filter(([view]) => String(view) === 'ThreeKEquipView').length
  if (!Net.socket.connected) join()
  module.draw()
  pass(800)
  expect([!!db.pending, shows()]).toEqual([true, 1])
  late = []
  asked.length = 0
  module.requestEquip(true)
  module.draw()
  module.start()
  expect([asked, shows()]).toEqual([['THREE_KING_EQUIP'], 1])
  const [arrive] = late
  late = undefined
  arrive!()
  expect(asked, 'then they turn by themselves').toEqual(['THREE_KING_EQUIP', 'THREE_KING_DRAW'])
  module.stop()
  pass(800)
  open.mockRestore()
})

test('what stops the pages', () => {
  db.autoDraw = true
  const piece = (quality: number, fightValue: number, type2 = 3) => ({ id: type2, type2, quality, fightValue })
  const goesOn = (config: number[], ...pieces: Piece[]) => {
    Object.assign(db.secondMsg!, { equips: [piece(30, 100)], config: config.map((value, i) => ({ key: i + 1, value, valueStr: '' })) })
    return pieces.map(db.checkIsContinue, db)
  }
  const pieces = [piece(20, 1, 4), piece(50, 1), piece(40, 100), piece(40, 101), piece(50, 101)]
  expect(goesOn([50, 0, 0], ...pieces), 'quality alone').toEqual([false, false, true, true, false])
  expect(goesOn([50, 1, 0], ...pieces), 'either').toEqual([false, false, true, false, false])
  expect(goesOn([50, 1, 1], ...pieces), 'both').toEqual([false, true, true, true, false])
  db.autoDraw = false
  expect(goesOn([80, 1, 1], ...pieces)).toEqual(pieces.map(() => false))
})

test('the book opens when its seal is gone', async () => {
  mvc.closeView('ThreeKView')
  Object.assign(book(), { level: 0, unlocked: [1, 2, 3, 4, 5, 6] })
  join()
  mvc.open('ThreeKTaskView')
  await shown('ThreeKUnlockView')
  mvc.closeView('ThreeKUnlockView')
  await shown('ThreeKView')
  expect([db.secondMsg?.level, mvc.getView('ThreeKTaskView')?.isOpen ?? false]).toEqual([1, false])
})
