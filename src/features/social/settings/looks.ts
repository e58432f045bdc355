import { ImgUrlUtil } from '#cells/img-url-util'
import { DRESS } from '#features/heroes/lord/kinds'
import { priceOf } from '#features/heroes/lord/lord.store'
import { ModuleMgr } from '#mvc'
import type { FashionRow } from '#play/players'
import { DB } from '#state'
import type { Look } from './dress-up.layout'

const DEFAULT = 'sex:'

/** Everybody has one; each of the player's heroes lends him his own. First the one in use, then those that he has. */
export const heads = (): Look[] => {
  const { playerInfo, roleDB } = DB.ins
  const { head: worn, sex, name } = playerInfo
  const own = `${DEFAULT}${sex || 1}:`
  const wear = (head: string) => () => ModuleMgr.settingModule.changeHead(head)
  const everybodys = {
    id: 0,
    name: `武将：${name}`,
    way: '默认',
    isOwned: true,
    isWorn: worn.startsWith(DEFAULT),
    red: false,
    head: own,
    wear: wear(own),
  }
  const ofHeroes = roleDB.getSettingHeadList().map(({ id, name = '' }) => ({
    id,
    name: `武将：${name}`,
    way: '获得英雄后解锁',
    head: String(id),
    wear: wear(String(id)),
    isOwned: roleDB.checkHaveFighter(id),
    isWorn: worn === String(id),
    red: roleDB.newAddTidCache.has(id),
    seen: () => roleDB.removeNewAddTid(id),
  }))
  const rank = ({ isWorn, isOwned }: Look) => 2 * Number(isWorn) + Number(isOwned)
  return [everybodys, ...ofHeroes.sort((a, b) => rank(b) - rank(a))]
}

export const fashions = (kind: number): Look[] => {
  const { leadDB: db } = DB.ins
  return db
    .getFashions()
    .filter(({ type }) => type === kind)
    .map((row: FashionRow & { id: number }) => {
      const { id, name = '', desc = '', smallIcon = '', model, time, skinAtrr } = row
      const cost = priceOf(row)
      return {
        id,
        name,
        way: desc,
        cost,
        gains: skinAtrr,
        figure: model,
        head: ImgUrlUtil.getFashionHeadUrl(smallIcon),
        isOwned: db.checkFashionUnLock(id),
        isWorn: db.checkFashionWear(id),
        red: db.callsFor(row),
        isShort: !!time,
        end: db.getFashionTime(id),
        wear: () => ModuleMgr.leadModule.requestFashionWear(id),
        unlock: cost.length ? () => ModuleMgr.leadModule.requestFashionUnlock(id) : undefined,
        seen: () => DB.ins.settingDB.removeNewAddTid(id),
      }
    })
}

export const dressUps = (kind: number): Look[] => {
  const { leadDB: db, playerInfo } = DB.ins
  const figure = db.getModel(2)
  const shown = (id: number, icon: string): Partial<Look> => {
    if (kind === DRESS.head) return { head: `dressUp_${id}` }
    if (kind === DRESS.frame) return { head: playerInfo.head, frame: id }
    if (kind === DRESS.title) return { picture: ImgUrlUtil.getTitleImgById(id), title: id, figure }
    return { picture: `card/${icon}.png`, card: true, figure }
  }
  return db.getDressUps(kind).map(({ id = 0, name = '', gainWay = '', icon, cost = [], isActive, isWorn, red }) => ({
    id,
    name,
    way: gainWay,
    cost,
    isOwned: isActive,
    isNear: kind === DRESS.head && red,
    isWorn,
    red,
    end: db.getDressUpTime(id),
    ...shown(id, icon),
    wear: () => ModuleMgr.leadModule.requestUseHead(id),
    unlock: cost.length ? () => ModuleMgr.leadModule.requestActiveDressUp(id) : undefined,
  }))
}
