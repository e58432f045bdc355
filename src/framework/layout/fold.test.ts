import { expect, test } from 'vitest'
import { Setup } from '#framework/res/setup'
import { set } from '#set'
import { folding, leaf, ledge, screen, sheet, tip } from './frames'
import { box, button, cell, column, fold, hint, layout, list, passage, refit, row, space, tab, text, unfold, whole } from './index'

const Line = cell(layout(600, 100, { lb: text() }), (ui, words: string) => {
  ui.lb.text = words
})
const lines = (count: number) => Array.from({ length: count }, String)
const content = [row({ w: 600 }, [hint('99'), space()]), { list: list(Line, { w: 600, gap: 10 }), goBtn: button('') }] as const

test('a sheet is as high as the rows that it lists, in the middle of the screen', () => {
  const ui = new (layout(sheet({ title: '' }, [{ list: list(Line, { w: 600, h: 720, gap: 10 }) }])))()
  const { bg2, list: rows, blankTip } = ui
  const sheetBox = bg2.parent!.parent!
  const middle = () => sheetBox.y + sheetBox.height / 2
  const [high, centre] = [bg2.height, middle()]
  const show = (count: number) => {
    rows.dataSource = lines(count)
    fold(ui)
    return [rows.height, bg2.height - high, middle(), blankTip.y - bg2.height]
  }
  const gap = blankTip.y - high
  expect([show(20), show(2), show(20)]).toEqual([
    [720, 0, centre, gap],
    [210, -510, centre, gap],
    [720, 0, centre, gap],
  ])
})

test('a tip is as high as the text that has just been written', () => {
  const ui = new (layout(tip({}, [{ words: passage(7) }])))()
  const high = ui.words.height
  ui.words.text = '一行<br/>两行'
  fold(ui)
  expect([ui.words.height < high, ui.words.height]).toEqual([true, ui.words.tall])
  expect(ui.words.tall).toBeGreaterThan(0)
})

test('a screen’s board sinks to its foot; what stood below its list goes on standing there', () => {
  const ui = new (layout(screen({ title: '' }, content)))()
  const { bg, list: rows, goBtn } = ui
  const board = bg.parent!
  const foot = board.y + board.height
  const [room, below] = [rows.height, goBtn.y - rows.height]
  rows.dataSource = lines(5)
  fold(ui)
  expect([rows.height, goBtn.y - rows.height, board.y + board.height, bg.height]).toEqual([540, below, foot, board.height])
  refit(ui)
  rows.dataSource = lines(50)
  fold(ui)
  expect(rows.height).toBe(room)
})

test('goods that are few lie at the foot of their page, but sink no further than their scene reaches', () => {
  const board = folding(300, box({ y: 400, w: 720, bottom: 100 }, { list: list(Line, { y: 0, w: 600, bottom: 0, gap: 10 }) }))
  const ui = new (layout(board))()
  const at = (count: number) => {
    ui.list.dataSource = lines(count)
    fold(ui)
    return [ui.list.parent!.y, ui.list.parent!.y + ui.list.height]
  }
  expect([at(20), at(5), at(1)]).toEqual([
    [400, 1180],
    [640, 1180],
    [700, 1180],
  ])
})

test('the board of a window follows the page that it shows; one with tabs stays, and has its foot painted', () => {
  const Window = layout([screen({ title: '' }, []), { mc: box([]) }])
  const shown = (Page: ReturnType<typeof layout<typeof content>>) => {
    const [window, page] = [new Window(), new Page()]
    const whole = window.bg.height
    window.mc.ac(page)
    page.list.dataSource = lines(2)
    fold(window)
    fold(page)
    const folded = whole - window.bg.height
    unfold(page)
    return [folded > 300, window.bg.height === whole]
  }
  expect(shown(layout(leaf(content)))).toEqual([true, true])
  expect(shown(layout(leaf([tab('a,b'), ...content])) as never)).toEqual([false, true])
})

test('a sheet of paper sinks to its list, and whoever stands on its edge goes down with it; a name stays', () => {
  const ui = new (layout(
    folding(
      'paper',
      ledge(
        500,
        { nameLb: text('', { y: 10 }), man: box({ bottom: 0, w: 100, h: 300 }, []) },
        column({ y: 20 }, { list: list(Line, { w: 600, h: 380, gap: 10 }), goBtn: button('') }),
      ),
    ),
  ))()
  const at = (count: number) => {
    ui.list.dataSource = lines(count)
    fold(ui)
    return [ui.paperBox.height, ui.man.y + ui.man.height + ui.paperBox.height, ui.nameLb.y]
  }
  const [full, few] = [at(9), at(1)]
  expect(full[0]).toBe(500)
  expect(few[0]).toBeLessThan(260)
  expect(few.slice(1)).toEqual(full.slice(1))
})

test('after the phone has been turned, a list has as many columns as its new width takes', () => {
  const Item = cell(layout(100, 100, []), () => {})
  const ui = new (layout(whole([{ list: list(Item, { x: 0, right: 0, gap: 10 }) }])))()
  const columns = () => ui.list.repeatX
  const before = columns()
  set(Setup, { wpx: 120 })
  refit(ui)
  const wide = columns()
  set(Setup, { wpx: 0 })
  refit(ui)
  expect([before, wide, columns()]).toEqual([6, 8, 6])
})
