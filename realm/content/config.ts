import { isIcon } from '#framework/pictures'
import { alone, pictureOf, sheetOf, sheets } from './address'
import { versionOf } from './store'

/** Sheets that the client keeps from the start on, whether a feature has pictures in them yet or not. */
const KEPT = ['common_json', 'mainMenu_json', 'chgSceneMovie_json']
/** What loads before the first screen. */
const FIRST = [...KEPT, 'tips_json', 'reward_json', 'mainMenuBtn_json', 'functionIcon_json', 'share_json', 'sceneFight_json']
const GROUPS = {
  preload: FIRST,
  preloadNew: [...KEPT, 'tips_json', 'reward_json', 'share_json', 'createRole_json'],
  login: ['login_json'],
  loading: ['loading_json'],
}
const TABLES = { nameData_json: 'config/nameData.json' }

const known = [...new Set([...sheets.keys(), ...KEPT])]
const short = (sheet: string) => sheet.slice(0, -'_json'.length)
const file = (name: string) => `${isIcon(name) ? 'icon' : 'kitui'}/${name.includes('/') ? name : `${name}.png`}`

/** What the client's resource manager knows by name. A feature's group holds its sheet and what was too large for it. */
export const resources = () => {
  const ofSheet = (sheet: string) => [sheet, ...alone.filter((name) => name.startsWith(`${sheet}.`))]
  const first = Object.entries(GROUPS).map(([name, list]) => [name, list.filter((sheet) => known.includes(sheet))] as const)
  return {
    groups: Object.fromEntries([...first, ...known.map((sheet) => [short(sheet), ofSheet(sheet)] as const)]),
    resources: Object.fromEntries([
      ...known.map((sheet) => [sheet, { type: 'sheet', url: `sheet/${short(sheet)}.json` }]),
      ...alone.map((name) => [name, { type: 'image', url: file(name) }]),
      ...Object.entries(TABLES).map(([name, url]) => [name, { type: 'json', url }]),
    ]),
  }
}

/** The versions of all files with fixed names: a picture that has changed gets a new address, and only that one. */
export const versions = () =>
  Object.fromEntries([
    ...known.flatMap((sheet) => {
      const version = versionOf(sheetOf(short(sheet)).job)
      return ['.json', '.png'].map((ending) => [`sheet/${short(sheet)}${ending}`, version])
    }),
    ...alone.map((name) => [file(name), versionOf(pictureOf(name).job)]),
  ])
