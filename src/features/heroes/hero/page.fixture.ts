/*
 * Puts a page's component on the paper of a small screen made for it, after the page's `init` and
 * `onTabOpen` have run, then draws the hero over it.
 */
import { drawHeroPage } from '#cells/hero-stage'
import { stage } from '#cells/hero-stage.layout'
import { foot, heading, paper } from '#framework/layout/frames'
import type { Component } from '#kit'
import { box, layout, whole } from '#layout'
import { heroOnScreen } from '#play'
import { set } from '#set'
import { PAGE } from './hero.layout'

const ScreenUI = layout(whole([stage(), { heroLb: heading() }, paper({ h: PAGE, rim: 0 }, { mc: box({ w: 720, h: PAGE }, []) }), foot([])]))
/** A page of a hero's screen, with him above it. */
export const onScreen = (page: { ui: Component; init: () => void; onTabOpen: () => void }) => {
  page.init()
  page.onTabOpen()
  const ui = new ScreenUI()
  ui.mc.ac(set(page.ui, { ground: 'paper' }))
  // A hero must already be on screen: the `!` silences the type check and tests nothing.
  drawHeroPage(ui, heroOnScreen()!, PAGE)
  return ui
}
