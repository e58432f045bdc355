import { App, ClassUtils } from '#base'
import { BattleType } from '#battle/battle-type'
import type { BattleCacheData } from '#battle/entry'
import type { Texture } from '#engine/picture'
import { resources } from '#engine/resources'
import { fileOf } from '#framework/kit/settings'
import { page } from '#hosts/page'
import type { Component } from '#kit'
import { getMap } from '#main/campaign/campaign.tables'
import { Media, SoundMgr } from '#media'
import { Module, ModuleMgr, mvc, RootContainer } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { DB, Session } from '#state'
import { Velmarch } from '#state/login'
import { getFactors } from '#state/tables'
import '#main/campaign/campaign.store'
import { GameScene } from './game-scene'
import { unpack } from './ground'
import { MUSIC } from './scene.tables'
import { SceneFightMgr } from './scene-fight-mgr'
import { SceneHelp } from './scene-help'

declare module '#names' {
  interface Modules {
    sceneModule: SceneModule
  }
}
declare module '#state/session' {
  interface Session {
    /** What lies under the main screen. */
    currentScene?: GameScene
  }
}
const FIELD = 1
const CITY = 2
const BATTLE = 3
const RECRUITMENT = 4
const musicOf = (place: number) => (place === FIELD ? DB.ins.scene.cfg?.music : Media.soundOf(MUSIC[place] ?? 0)) ?? ''
/** The topmost: a fight may be seen over the recruitment, and both over the city. */
const here = () => {
  const { isInBattleScene, recruitDB, otherDB } = DB.ins
  return isInBattleScene ? BATTLE : recruitDB?.isOpen ? RECRUITMENT : otherDB.cityOpen ? CITY : FIELD
}
Media.sceneMusic = () => musicOf(here())
/** Where stages without a scene of their own lie. */
const HOME = 90001
const WON = 1
/** The heroes land even if their map doesn't come. */
const LONGEST = 6000
/** So long no finger is heard while the first land comes. On a slow line it takes longer, and the player goes on. */
const HELD = 1000

/** Brings the player onto a map, and keeps the idle fight going there. */
export class SceneModule extends Module {
  private readonly scene = new GameScene()
  private readonly fight = new SceneFightMgr(this.scene)
  private timer = -1
  private landing = 0
  private story?: Component
  /** The town's ground in four pieces, which come after the first map: then the city opens at once. */
  mainCityMapResCache?: Texture[]
  private isCityAsked = false

  override init() {
    this.scene.init()
    Session.getInstance().currentScene = this.scene
    mvc.on('STAGE_RESIZE', this.scene.dress, this.scene)
    mvc.on('BATTLE_END', (entry) => {
      const { type, result } = entry as BattleCacheData
      if (type !== BattleType.MAIN_INS_FIGHT || result !== WON) return
      const { taskDB, worldMapDB } = DB.ins
      this.sendToEnter(worldMapDB.getMapTabByMainInsId(taskDB?.taskInfo.data?.nextMainInsId ?? 0)?.id ?? HOME)
    })
  }
  sendToEnter(id: number, force = false) {
    if (id === DB.ins.scene.sceneId && !force) return
    console.log('请求进入场景==>', id)
    const { isEnterGame } = Session.getInstance()
    const first = !isEnterGame && Velmarch.getIns().registerStatus && getMap(id)
    if (first) this.scene.map.load(first.resId).catch(console.error) // while the server answers
    MsgFun.aoi_EnterScene(1, id, this.enterScene, this, () => this.enterScene({ sceneId: id }))
  }
  private enterScene({ sceneId }: Reply<'ENTER_SCENE'>) {
    console.log('服务端返回场景==》', sceneId)
    DB.ins.scene = { sceneId, cfg: getMap(sceneId) }
    if (Session.getInstance().isEnterGame && here() === FIELD) this.playBgSound() // other lands may sound otherwise
    mvc.send('SCENE_ENTERED')
    if (Velmarch.getIns().registerStatus) this.startLoadMap()
    else this.createRole()
  }
  /** The line may break while somebody hears the story or looks for a name: he goes on where he is. */
  private get isChoosing() {
    return !!this.story || !!mvc.getView('CreatRoleView')?.isOpen || !!mvc.getView('CreateRoleView2')?.isOpen
  }
  /** Who has no name yet gets one first, whoever is new here after a story. The map waits until he goes to the battle field. */
  private createRole(isTold = false) {
    Session.getInstance().loadingView.show(false, true)
    if (Number(getFactors(103)?.value) === 1 || this.isChoosing) return
    const { isNewPerson, playerInfo } = DB.ins
    if (isNewPerson && !isTold) this.showBeforeCreateRole()
    else mvc.open(playerInfo.createPlayerType === 1 ? 'CreatRoleView' : 'CreateRoleView2')
  }
  /** A story comes before the first choice. */
  showBeforeCreateRole() {
    const Story = ClassUtils.forName('game.BeforeCreateRole') as new () => Component
    this.story = RootContainer.getInstance().guideLayer.addChild(new Story())
    Session.getInstance().loadingView.show(false, true)
    mvc.once('BEFORE_CREATE_END', () => {
      this.story?.destroy()
      this.story = undefined
      this.createRole(true)
    })
  }

  startLoadMap() {
    const { fight, scene } = this
    const { sceneId = 0 } = DB.ins.scene
    const tab = getMap(sceneId)
    if (tab && tab.resId === scene.tab?.resId && fight.isGoing) {
      scene.tab = tab // the next stage lies in the same land
      return mvc.send('Hero_Added_Stage_Complete')
    }
    const landing = ++this.landing
    const land = () => landing === this.landing && this.land()
    fight.clearScene()
    RootContainer.getInstance().sceneLayer.addChild(scene)
    if (Session.getInstance().isEnterGame) SceneHelp.ins().showCloud()
    else {
      SceneHelp.ins().disableOperation(true)
      App.timer.doOnce(HELD, () => SceneHelp.ins().disableOperation(false))
    }
    if (!tab) console.error(`地图配置读取失败：id=${sceneId}`)
    this.timer = App.timer.doOnce(LONGEST, land, undefined, null, this.timer)
    scene.loadMap(tab ?? { id: sceneId, resId: '' }).then(land, console.error)
  }
  private land() {
    this.landing++
    App.timer.clearTimer(this.timer)
    SceneHelp.ins().disableOperation(false)
    SceneHelp.ins().hideCloud()
    this.fight.initHeroPos()
    Session.getInstance().isEnterGame = true
    mvc.send('Hero_Added_Stage_Complete')
    this.fight.startFight()
    if (!this.mainCityMapResCache && !this.isCityAsked && !page.isIphone) this.loadMainCityMap().catch(console.error) // memory is short there
  }
  private async loadMainCityMap() {
    this.isCityAsked = true
    await resources.calm()
    if (mvc.getView('MainCityView')) return // who has gone there meanwhile has it in pieces
    const pieces = new Map<string, Texture>()
    for await (const [name, texture] of unpack(fileOf('copy/bg/bg.map'))) pieces.set(name, texture)
    this.mainCityMapResCache = [1, 2, 3, 4].flatMap((n) => pieces.get(`bg_${n}.jpg`) ?? [])
  }

  /** `place`: 1 the battle field, 2 the city, 3 a battle, 4 the recruitment. */
  playBgSound(_play = true, place = FIELD) {
    const name = musicOf(place)
    if (name && Media.isMusicOn()) SoundMgr.play(name, true)
  }
  /** Who may not play now is told so by the login. */
  clearLoop() {}
}
ModuleMgr.sceneModule = new SceneModule()
