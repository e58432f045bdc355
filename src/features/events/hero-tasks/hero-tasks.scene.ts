import { celebrate } from '#cells/feast'
import { items } from '#samples'
import { LimitTaskViewUI } from './hero-tasks.layout'

export const HeroTasks = () => {
  const ui = new LimitTaskViewUI()
  celebrate(ui, 'snow')
  ui.list.dataSource = [0, 1, 2, 3, 4, 5].map((i) => ({
    ...{ items: items.slice(i, i + 3), name: '通关主线第99章第10关', share: i ? 0.5 : 1, rate: i ? '499/999' : '999/999', tap: () => {} },
    ...{ state: i === 5 ? 'done' : i ? 'go' : 'take', label: i === 5 ? '已领取' : i ? '前 往' : '领 取' },
  })) as never
  return ui
}
