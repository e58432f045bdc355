import { ImgUrlUtil } from '#cells/img-url-util'
import { bob } from '#cells/lively'
import { Display } from '#engine/display'
import { mvc } from '#mvc'
import { set } from '#set'
import { DB } from '#state'
import { followFinger } from './held'
import { LandWarCityUI } from './land-war.layout'
import type { LandWarCityVo } from './land-war.store'
import { type CityRow, getLandWarCity } from './land-war.tables'
import { drawCamp } from './war-map'

const db = DB.ins.landWarDB
const MINUTE = 60_000
const WAR = '#ff9b6b'
/** How low what it pays hangs over its roofs, by the picture's name. */
const LOW: Record<string, number> = { city01: 24, city02: 24, city03: 16, city04: 8, city05: 8 }
const HOME = -20
/** In whole minutes: an idle map is drawn anew once a minute, not once a second. */
const lasting = (ms: number) => {
  const minutes = Math.max(0, Math.floor(ms / MINUTE))
  const parts = [`${Math.floor(minutes / 1440)}天`, `${Math.floor(minutes / 60) % 24}时`, `${minutes % 60}分`]
  const some = parts.filter((part) => !part.startsWith('0'))
  return some.slice(0, 2).join('') || '0分'
}

/** A city on the war map. A tap opens its window. */
export class LandWarCity extends LandWarCityUI {
  /** The map is being laid out: a tap chooses the city, a finger that holds it moves it. */
  static openEditor = false
  conf!: CityRow
  private vo?: LandWarCityVo
  constructor() {
    super()
    this.imgTouch.setClickHandler(() => {
      if (LandWarCity.openEditor) mvc.send('LANDWAR_CITY_PATH_EDITOR', this.conf)
      else mvc.open('LandWarCityView', this.conf)
    })
    bob([this.attackImg])
    followFinger(this, { x: this.width / 2, y: this.height / 2 }, { hears: this.imgTouch, isOn: () => LandWarCity.openEditor })
  }
  /** Its name, since when it has been held and what it pays stand above all cities: the next one's roofs would hide them. */
  nameOver(layer: Display, at: number) {
    const words = layer.addChildAt(new Display(), at)
    words.addChild(this.plateBox, this.cityTime, this.sourceBox)
    return words
  }
  setConf(row: CityRow) {
    this.conf = row
    const { icon, identify, location, alliance } = row
    this.cityImg.skin = `landWar_json.${icon}`
    this.sourceBox.y = identify ? HOME : (LOW[icon] ?? 0)
    this.position.set(location.x, location.y)
    this.setBgInfo(0)
    drawCamp(this, alliance, identify ? 1 : 0)
  }
  setVo(vo: LandWarCityVo) {
    this.vo = vo
    const { identify, garrison } = this.conf
    this.setBgInfo(vo.garrison)
    drawCamp(this, vo.alliance, identify ? 1 : vo.garrison / garrison)
    this.updateSourceBox()
    this.updateMyAtk()
  }
  private setBgInfo(count: number) {
    const { name, identify, garrison } = this.conf
    this.cityName.text = identify ? name : `${name} (${count}/${garrison})`
  }
  /** What it pays its holders, or that they may buy from the peddler. */
  private updateSourceBox() {
    const { conf, vo } = this
    const isMarket = conf.id === db.shopCityId
    const [pay] = conf.rawer2
    this.sourceBox.visible = !!vo?.alliance && db.endTime > 0 && (isMarket || !!pay)
    this.sourceImg.visible = isMarket
    this.souceItem.visible = !isMarket
    if (isMarket) this.sourceTime.text = '随机商店权限'
    else if (pay) this.souceItem.skin = ImgUrlUtil.getMiddleItemById(pay.id)
    this.tick()
  }
  /** Swords are crossed over what the player's side could strike at. */
  private updateMyAtk() {
    const { vo, conf } = this
    const isOurs = (alliance = 0) => db.getCampRelateWithMine(alliance) !== 0
    this.warBox.visible =
      !!vo && !conf.identify && !isOurs(vo.alliance) && conf.link.some((id) => getLandWarCity(id) && isOurs(db.getCitysVo(id)?.alliance))
  }
  /** As time goes by. */
  tick() {
    const { vo, conf } = this
    if (!vo) return
    const now = DB.ins.serverTimeDB.nowServerTime
    const isAtWar = db.isWarState(vo.warEndTime)
    const told = isAtWar ? `交战：${lasting(vo.warEndTime - now + MINUTE - 1)}` : `占领：${lasting(now - vo.occupyTime)}`
    set(this.cityTime, { visible: isAtWar || vo.occupyTime > 0, text: told, color: isAtWar ? WAR : '' })
    if (conf.id === db.shopCityId || !this.sourceBox.visible) return
    const period = conf.rawerTime2 * MINUTE
    const since = vo.occupyTime || 1000 * db.startTime
    this.sourceTime.text = lasting(period - ((now - since) % period) + MINUTE - 1)
  }
  /** The player can attack it from where he stands. */
  canAttack(can: boolean) {
    this.attackImg.visible = can
  }
  /** It is encircled. */
  showAmong(isEncircled: boolean) {
    this.amongImg.visible = isEncircled
  }
  showCityNum(on: boolean) {
    set(this.cityNum, { visible: on, text: String(this.conf.id) })
  }
}
