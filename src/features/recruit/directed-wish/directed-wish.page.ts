import { StringUtils } from '#base'
import { drawChests } from '#cells/goals'
import { ImgUrlUtil } from '#cells/img-url-util'
import { drawPrices } from '#features/recruit/card-table/draw-bar'
import { greet } from '#features/recruit/card-table/host'
import { page } from '#framework/live'
import { mvc } from '#mvc'
import { getFighter } from '#play/players'
import { ask, BagConst, DB, getItemNew } from '#state'
import { drawTimeLeft } from '#windows/prize-win'
import { FixedBonusViewUI } from './directed-wish.layout'
import type { FixedBonusDB } from './directed-wish.store'

const HELP = 907_001
const green = (text: string) => StringUtils.getColorHtmlString2(text, '#6dc9a4')

/** The page of one source of wishes. `isOnTop`: the top bar tells how many tokens the player has. */
export const wishPage = (db: FixedBonusDB, isOnTop = false) =>
  class WishPage extends page(FixedBonusViewUI) {
    override init() {
      super.init()
      const { oneBtn, tenBtn, boxVow, btnHelp } = this.ui
      oneBtn.setClickHandler(() => db.wish(1))
      tenBtn.setClickHandler(() => db.wish(10))
      boxVow.setClickHandler(() => mvc.open('FixedBonusPrayView', db))
      btnHelp.setClickHandler(() => mvc.open('TipsShow', HELP))
    }
    override onTabOpen() {
      super.onTabOpen()
      db.sender().requestInfo()
    }
    override draw() {
      const { ui } = this
      const { target, isHero, info } = db
      const isSet = target > 0
      ui.boxVow.visible = !isSet
      ui.boxProgress.visible = ui.txtName.visible = ui.txtTimes.visible = isSet
      // Whoever hasn't wished yet sees the shadow of whom he could wish for.
      const lure = db.getShowFighterList().find(({ type }) => type === BagConst.ItemType_Hero)
      greet(ui.stage, getFighter(isSet ? (isHero ? target : 0) : (lure?.id ?? 0))?.modelId, !isSet)
      ui.imgGoods.skin = isSet && !isHero ? ImgUrlUtil.getMiddleItemById(target) : ''
      ui.txtName.text = getItemNew(target)?.name ?? ''
      ui.sides.dataSource = isSet ? this.sides() : []
      drawChests(ui, info?.recruitTimes ?? 0, db.getTimesList())
      drawTimeLeft(ui.txtTime, info?.endTime)

      drawPrices(ui, db.priceNow(1), db.priceNow(10))
      ui.txtTimes.text = `已许愿${info?.recruitTimes ?? 0}次`
      ui.txtResCcyTimes.text = `今日剩余玉币招募次数：${green(`${db.getCcyResTimes()}次`)}`
      ui.goods.dataSource = db.getShowGoods().map((id) => ({ id, num: 1 }))
      const [token] = db.getCost1() ?? []
      ui.txtSelfNum.text =
        token && !isOnTop ? `${getItemNew(token.id)?.name}数量：${green(String(DB.ins.bagDB.getItemNumById(token.id)))}` : ''
    }
    private sides() {
      const change = () => mvc.open('FixedBonusPrayView', db)
      return [
        { icon: 'fixedBonus_json.pool', name: '奖池', tap: () => mvc.open('FixedBonusRewardView', db) } as const,
        ...(db.isHero
          ? [{ icon: 'fixedBonus_json.look', name: '详情', tap: () => mvc.open('RoleDetailView2', { tid: db.target }) } as const]
          : []),
        { icon: 'fixedBonus_json.shop', name: '礼包', red: db.hasFreeGift(), tap: () => mvc.open('FixedBonusShopView', db) } as const,
        {
          icon: 'fixedBonus_json.change',
          name: '更换',
          tap: () => ask('更换后当前招募次数进度将会重置，是否继续？', { yes: change }),
        } as const,
      ]
    }
  }
export const FixedBonusView = wishPage(DB.ins.fixedBonusDB, true)
