// The hand's half inside the game's page: tells what is on the screen, and where a finger must go.
import type { Application } from 'pixi.js'
import { Display } from '#engine/display'
import { resources } from '#engine/resources'
import { stage } from '#engine/stage'
import { FINGER } from '#engine/touch'
import { Button, Component, Label } from '#kit'
import { GuideChat } from '#main/guide/guide-chat'
import { MvcConst, MvcReg, mvc } from '#mvc'
import { prepareFight } from '#play'
import { DB } from '#state/db'
import { TipsView } from '#windows/tips'

interface Spot {
  one: Display
  /** As the layout names it, with the names of what it lies in. */
  name: string
  text: string
  x: number
  y: number
  width: number
  height: number
}
const plain = (text: unknown) => String(text ?? '').replace(/<[^>]*>|\s+/g, '')
const textOf = (one: Display) => (one instanceof Button ? plain(one.label) : one instanceof Label ? plain(one.text) : '')
/** Layouts hold their named controls as properties. */
const namesOf = (one: Display) =>
  Object.entries(one).flatMap(([name, value]) =>
    value instanceof Display && !/^[_#]|^(parent|scrollRect|mask|owner)$/.test(name) && value.parent ? [[value, name] as const] : [],
  )

/** Tips are often gone before a picture is taken. */
const { showTips } = TipsView.prototype
TipsView.prototype.showTips = function (...said) {
  console.info(`tip: ${plain(said[0])}`)
  showTips.apply(this, said)
}

/** All that shows, topmost last. */
const spots = () => {
  const found: Spot[] = []
  const visit = (one: Display, names: ReadonlyMap<Display, string>, path: string) => {
    if (!one.visible || one.alpha === 0) return
    const inner = new Map([...names, ...namesOf(one)])
    const name = names.get(one)
    const own = name ? (path ? `${path}.${name}` : name) : path
    const bounds = one.getBounds()
    const { x, y } = one.toGlobal({ x: one.width / 2, y: one.height / 2 })
    if (name || textOf(one)) found.push({ one, name: name ? own : '', text: textOf(one), x, y, width: bounds.width, height: bounds.height })
    for (const child of one.children) if (child instanceof Display) visit(child, inner, own)
  }
  visit(stage, new Map(), '') // the layers' own root mustn't be asked for before the game has made it
  return found
}
const isOn = ({ x, y }: Spot) => x >= 0 && y >= 0 && x <= stage.width && y <= stage.height
const at = (x: number, y: number) => {
  const { renderer } = (stage as unknown as { app: Application }).app
  return renderer.events.rootBoundary.hitTest(x, y) as Display | null
}
const isIn = (one: Display | null | undefined, outer: Display): boolean =>
  !!one && (one === outer || isIn(one.parent as Display | null, outer))
/** What a finger at its middle reaches: itself, what lies in it, the row or button that it lies in, or the button whose name it is. */
const reaches = ({ one, text, x, y }: Spot) => {
  const hit = at(x, y)
  if (text && hit instanceof Component && hit.guide === text) return true
  return isIn(hit, one) || (!!hit && isIn(one, hit) && hit.width * hit.height < 500_000)
}
const views = () =>
  MvcReg.getViewNames().flatMap((name) => {
    const view = mvc.getView(name)
    return view?.isOpen ? [{ name, layer: MvcConst.LAYER_NAME_ARRAY[view.layer - 1] }] : []
  })

/** "btnGo", "list.btnGet#2" for the second of its kind, "确定" for a text, or "360,640". */
export const place = (what: string) => {
  const point = what.match(/^(-?\d+),(-?\d+)$/)
  if (point) return { x: Number(point[1]), y: Number(point[2]) }
  const [, word = '', nth = '1'] = what.match(/^(.*?)(?:#(\d+))?$/) ?? []
  const fits = ({ name, text }: Spot) => name === word || name.endsWith(`.${word}`) || text === plain(word)
  const all = spots().filter(fits)
  const shown = all.filter(isOn)
  const free = shown.filter(reaches)
  const found = free[Number(nth) - 1]
  if (found) return { x: Math.round(found.x), y: Math.round(found.y) }
  if (!all.length) throw new Error(`nothing is called ${word}`)
  if (!shown.length) throw new Error(`${word} lies beside the screen`)
  if (free.length) throw new Error(`there are only ${free.length} of ${word}`)
  const hit = at(shown[0]!.x, shown[0]!.y)
  const over = spots().findLast(({ one, name }) => name && isIn(hit, one))
  throw new Error(`${word} is covered${over ? ` by ${over.name}` : ' or hears no finger'}`)
}
/** Points of the stage in points of the window. */
export const onPage = ({ x, y }: { x: number; y: number }) => {
  const { left, top, width } = stage.canvas!.getBoundingClientRect()
  const scale = width / stage.width
  return [left + x * scale, top + y * scale]
}
/** Open views and the guide's finger, then texts and named controls with their places, those that a finger reaches marked. */
export const see = () => {
  const lines = [
    `views: ${views()
      .map(({ name, layer }) => `${name} (${layer})`)
      .join(', ')}`,
  ]
  const pointed = finger()
  if (pointed) lines.push(`the guide points at ${pointed}`)
  const inButton = (one: Display): boolean => one.parent instanceof Button || (one.parent instanceof Display && inButton(one.parent))
  for (const spot of spots()) {
    const { one, name, text, x, y, width, height } = spot
    const taps = one.listenerCount('pointertap') > 0
    if (!isOn(spot) || inButton(one) || (!text && !(taps && one instanceof Component))) continue
    const small = taps && Math.min(width, height) < FINGER / 2 ? ' small' : ''
    lines.push(
      `${taps ? (reaches(spot) ? '* ' : 'x ') : '  '}${name || '-'} ${text && `「${text}」`} ${Math.round(x)},${Math.round(y)}${small}`,
    )
  }
  return lines.join('\n')
}
/** Any view, past the ways that lead there. */
export const show = (name: string, param?: string) => mvc.open(name as 'ChoukaMianView', param && JSON.parse(param))
/** Nothing is about to open, and all pictures are in. */
export const isSettled = () => !mvc.isOpening() && !resources.busy
export const isOpen = (name: string) => views().some((view) => view.name.toLowerCase() === name.toLowerCase())
export const has = (what: string) => {
  try {
    return !!place(what)
  } catch {
    return false
  }
}

/** Whether the main screen is there; a new player passes the story and takes the gift and the role that he is offered. */
export const begin = () => {
  mvc.send('BEFORE_CREATE_END')
  mvc.closeView('NewPlayerGiftView')
  const role = mvc.getView('CreatRoleView') as unknown as { isOpen: boolean; register(): void } | undefined
  if (role?.isOpen) role.register()
  return isOpen('MainTopView')
}
/** Closes what lies over the main screen. Returns whether anything did. */
export const clear = () => {
  const over = views().filter(({ name, layer }) => !/^main/i.test(name) || !/^view(Bottom)?Layer$/.test(layer ?? ''))
  for (const { name } of over) mvc.closeView(name as 'ChoukaMianView')
  return over.length > 0
}

export const fight = (kind: number, param?: string, teamNum?: number) => prepareFight(kind, param, teamNum ? { teamNum } : {})

/** Where a guide's finger points, if one shows. */
export const finger = () => {
  const find = (one: Display): Display | undefined => {
    if (!one.visible || one instanceof GuideChat) return one.visible ? one : undefined
    for (const child of one.children) {
      const found = child instanceof Display && find(child)
      if (found) return found
    }
  }
  const { x, y } = find(stage)?.toGlobal({ x: 0, y: 0 }) ?? {}
  return x === undefined || y === undefined ? undefined : `${Math.round(x)},${Math.round(y)}`
}

/** Who plays here. */
export const player = () => DB.ins.playerInfo.playerId
/** What time it is, it asks itself only now and then. */
export const setClock = () => DB.ins.serverTimeDB.refreshTimer()
