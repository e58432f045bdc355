import { showFigure } from '#battle/scene/panel-figure'
import { cover } from '#cells/hero-stage'
import { scattered } from '#cells/props'
import type { Display } from '#engine/display'
import { Box } from '#kit'
import { fighter } from '#realm/tables/fighter'
import { heroes, items } from '#samples'
import { set } from '#set'
import { GD } from '#state/constants'
import { FunAnswerResultViewUI, FunAnswerStartViewUI, FunAnswerTaskViewUI, FunAnswerViewUI } from './live-quiz.layout'
import { drop, STAGE } from './stage'

const PLAYERS = 24
const show = () => {
  const ui = new FunAnswerViewUI()
  cover(ui.imgBg)
  ui.txtContent.text = '三国时期，刘备、关羽、张飞三人在桃园结为异姓兄弟，其中年纪最长的是关羽，这种说法正确吗？'
  const places = Array.from({ length: PLAYERS }, (_, i) => ({
    x: 58 + 100 * (i % 6) + 100 * Number(i % 6 > 2) * 0.24 + 40 * scattered(i),
    y: STAGE + 120 + 60 * Math.floor(i / 6),
  }))
  const figures = places.map((place, i) => {
    const figure = ui.roleBox.addChild(set(new Box(), place))
    showFigure(figure, fighter[heroes[i % heroes.length]!.tid]!.modelId, { dir: i % 2 ? GD.ES : GD.SW, size: 0.9 })
    return figure as Display
  })
  const me = places[17]!
  set(ui.imgMe, { x: me.x - 22, y: me.y - 133, visible: true })
  return { ui, figures }
}
export const LiveQuiz = () => show().ui
export const LiveQuizFalls = () => {
  const { ui, figures } = show()
  drop(ui, 'R', figures, (figure) => figure.destroy())
  return ui
}
export const LiveQuizStart = () => new FunAnswerStartViewUI()
export const LiveQuizResult = () => new FunAnswerResultViewUI()
export const LiveQuizTasks = () => {
  const ui = new FunAnswerTaskViewUI()
  ui.listTask.dataSource = [0, 1, 2, 3, 4, 5].map((i) => ({
    ...{ items: items.slice(i, i + 5), name: '累计答对99题', rate: '(99/99)', tap: () => {} },
    ...{ state: i ? 'go' : 'take', label: i ? '前 往' : '领 取' },
  })) as never
  return ui
}
