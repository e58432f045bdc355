import type { Texture } from '#engine/picture'
import { Module, ModuleMgr, mvc } from '#mvc'
import { DB } from '#state'
import '#main/campaign/campaign.store'
import './change-view.module'
import { MainMenuView } from './menu.views'
import { MainTopView } from './top.views'

declare module '#names' {
  interface Notices {
    /** The city has opened or closed. */
    CHANGE_MAINCITY_STATE: []
    /** A stage could be fought, and the player rests in the city. */
    MAIN_CITY_WAIT_GUIDE: [show: boolean]
    MAIN_CITY_HIDE_GUIDE: []
    /** A view asks for a pair of currencies in the top bar. */
    CHANGE_CURRENCY_ID: [id: number]
  }
  interface Views {
    MainTopView: undefined
    MainMenuView: undefined
    MainCityView: undefined
    LevelUpAlert: undefined
    MansionMainView: undefined
    TrialMainView: undefined
    FiefMainView: undefined
    EpicMainView: undefined
  }
  interface Modules {
    screenModule: ScreenModule
  }
  interface Asked {
    screen: {
      NewRoleMainView: undefined
      legionMainModule: { askLegionInfo(): void }
      sceneModule: {
        startLoadMap?(): void
        /** The scene's music: 1 on the battle field, 2 in the city. */
        playBgSound?(play?: boolean, place?: number): void
        /** The city's ground, in four pieces. */
        mainCityMapResCache?: Texture[]
      }
      shogunRecruitDB: { isStartEffect?: boolean }
      targetLoadDB: { getShowSelfIcon?(): string }
      leadDB: { titleInfo: { wearHeadFrame: number } }
      /** By channel: 1 world, 2 legion, 3 friends, 4 system. */
      chatDB: { unRead?: number[]; getChatList?(channel: number): { vo: Said }[] | undefined }
    }
  }
}
interface Said {
  type: number
  sendPlayerName: string
  context: string
  time: number
}

mvc.reg(MainTopView, MainMenuView)
mvc.later(() => import('./city.views'), 'MainCityView')
mvc.later(() => import('./rise'), 'LevelUpAlert')

/** What the main screen does while nobody looks at it. */
export class ScreenModule extends Module {
  override init() {
    mvc.on('ROLE_LEVEL_CHANGE', (_level, before) => {
      DB.ins.otherDB.levelAlert ||= before ?? 0
    })
    mvc.on('LEVEL_UP_ALERT', () => {
      if (DB.ins.otherDB.levelAlert) mvc.open('LevelUpAlert')
    })
  }
}
ModuleMgr.screenModule = new ScreenModule()
