import { celebrate, float } from '#cells/feast'
import type { Display } from '#engine/display'
import type { Image } from '#kit'
import { set } from '#set'
import { SubjectActMainItem1UI } from './themed-activity.layout'
import { themeOf } from './themes'

interface Page {
  imgBg: Image
  titleImg: Image
  imgTimeBg: Image
  airBox: Display
}
export const empty = (host: Display) => {
  for (const one of [...host.children]) one.destroy()
}
/** Layouts name the pictures of the first theme. */
export const themed = (file: string, type: number) => file.replace(/^(subjectAct\/.*)\d(?=\.)/, `$1${type}`)
/** Decks a page out for the feast that runs. */
export const dress = (page: Page, type: number) => {
  empty(page.airBox)
  page.titleImg.skin = `subjectAct_json.title${type}`
  page.imgTimeBg.skin = `subjectAct_json.subjectAct_time${type}`
  page.imgBg.skin = themed(page.imgBg.skin, type)
  celebrate(page, themeOf(type).air)
}
/** An entry in the next free place; it rocks on the water, or stands still in the snow. `tab`: 1 to 6. */
export const addEntry = (host: Display, type: number, tab: number, spot: number) => {
  const { spots, entry } = themeOf(type)
  const [x, y] = spots[spot]!
  const ui = host.addChild(set(new SubjectActMainItem1UI(), { x, y }))
  ui.imgBg.skin = `subjectAct_json.entry${type}_${tab}`
  if (entry === 'feastBoat') float(ui, spot)
  return ui
}
