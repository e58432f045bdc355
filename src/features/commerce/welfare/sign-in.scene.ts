import type { Component } from '#kit'
import { items } from '#samples'
import { signViewUI as Sign } from './sign-in.layout'
import { fuliMainViewUI as Hall } from './welfare.views'

/** The hall with one of its pages. */
export function hallWith(at: number, page: Component) {
  const ui = new Hall()
  ui.tabs.dataSource = [0, 1, 2, 3, 4, 5, 7]
  ui.tabs.selectedIndex = at
  ui.mc.ac(page)
  return ui
}
export const SignInView = () => {
  const page = new Sign()
  const TODAY = 12
  page.list.dataSource = Array.from({ length: 31 }, (_, i) => {
    const day = i + 1
    const isToday = day === TODAY
    return { day, item: items[(i * 7) % items.length]!, isToday, taken: day < TODAY || isToday, again: isToday, tap: () => {} }
  })
  return hallWith(0, page)
}
