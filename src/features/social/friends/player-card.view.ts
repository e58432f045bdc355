/*
 * Shows the card of another player and lets one befriend, block or write to him. The opening
 * parameter is the player's whole record; his heroes are asked for separately and drawn when they
 * arrive. `draw` takes everything from that record, the two private fields and the store, so it
 * can be run again after any change.
 */
import { showFigure } from '#battle/scene/panel-figure'
import { CommonTitleItem, headOf } from '#cells/head-cell'
import { panel } from '#framework/live'
import { ModuleMgr, MvcConst, mvc } from '#mvc'
import { MsgFun, type Reply } from '#net/messages'
import { figureOf, nameColor } from '#play'
import { DB, getDressUp, PC } from '#state'
import { PlayerCardViewUI } from './player-card.layout'

/**
 * The index handed to the chat when it is opened for a single friend.
 */
const PRIVATE = 3
/** The figures of lords and of those who look like heroes differ in size. */
const LORD = 3.4
const HERO = 2.8

/** Who another player is. Whatever shows somebody leads here. */
export class PlayerCardView extends panel(PlayerCardViewUI)<Reply<'GET_PLAYER_INFO'>> {
  static NAME = 'PlayerCardView'
  override layer = MvcConst.TOP_LAYER
  /**
   * Belongs to the player on show, so `onOpen` has to reset it.
   */
  private hasApplied = false
  private heroes: Reply<'PLAYER_HEROES_INFO'>['infos'] = []
  private title!: CommonTitleItem
  override init() {
    super.init()
    const { btnAdd, btnChat, btnBlack, titleItem } = this.ui
    this.title = new CommonTitleItem(titleItem)
    btnAdd.setClickHandler(() => this.befriend())
    btnChat.setClickHandler(() => {
      mvc.closeOver() // a report or a ranking may lie beneath the card, and would hide what is said
      mvc.open('ChatView', { index: PRIVATE, friendId: this.param.playerId })
    })
    btnBlack.setClickHandler(() => {
      const { playerId } = this.param
      // Asked at the tap and not remembered, so the same button blocks or releases by what the
      // store says now.
      if (DB.ins.friendDB.isInBlack(playerId)) ModuleMgr.friendModule.removeBlack(playerId)
      else ModuleMgr.friendModule.pullBlack(playerId)
    })
  }
  private befriend() {
    // Ends here without a request while the friends' function is not open to the player.
    if (!DB.ins.isOpenFunc(PC.FRIEND_ID, true)) return
    ModuleMgr.friendModule.apply([this.param.playerId], () => {
      this.hasApplied = true
      if (this.isOpen) this.draw()
    })
  }
  override onOpen(param: Reply<'GET_PLAYER_INFO'>) {
    // Both fields are cleared before the base class opens the view, so that nothing of the player
    // shown before is drawn with the new one.
    this.hasApplied = false
    this.heroes = []
    super.onOpen(param)
    MsgFun.friend_PlayerHeroesInfo(param.playerId, ({ infos }) => {
      // The answer may arrive when the card is closed or shows somebody else. Comparing the
      // parameter objects drops it in both cases, so heroes do not land on a stranger's card.
      if (!this.isOpen || this.param !== param) return
      this.heroes = infos
      this.draw()
    })
  }
  override draw() {
    const { ui, hasApplied } = this
    const { playerId, playerName, head, level, vip, hideVipLevel, fightValue, serverName, blocName, ...worn } = this.param
    const { friendDB, leadDB } = DB.ins
    const { model, isHero } = figureOf({ fashion: worn.fashionId, sex: worn.sex, skin: worn.fighterSkin })
    showFigure(ui.figureBox, model, { size: isHero ? HERO : LORD })
    const card = getDressUp(worn.wearInfo)
    // Without a worn card the common stage is set again; otherwise the one of the last player
    // would remain.
    ui.stageImg.skin = card ? `card/${card.icon}.png` : 'friend/bg/stage.png'
    this.title.dataSource(worn.titleWear)
    headOf(ui.headItem).setDateByHead(head, 0)
    headOf(ui.headItem).showFrame(worn.wearHeadFrame)
    ui.nameLb.text = playerName
    // The colour follows from the VIP level and would give it away, so it is left out where the
    // level is hidden.
    ui.nameLb.color = hideVipLevel ? '' : nameColor(vip)
    // An empty server name stays empty and does not become a pair of brackets.
    ui.serverLb.text = serverName && `[${serverName}]`
    ui.powerLb.value = fightValue
    ui.levelLb.text = `${level}级`
    ui.vipLb.text = hideVipLevel ? '保密' : `V${vip}`
    ui.armyLb.text = blocName || '暂无'
    ui.officeLb.text = leadDB.getOffice(worn.titleId)?.name ?? '暂无'
    // Empty until the second answer comes, which draws again.
    ui.heroList.dataSource = this.heroes
    const isFriend = friendDB.isMyFriend(playerId)
    // Chat and befriending exclude each other: a friend can be written to, anybody else can be
    // asked.
    ui.btnChat.visible = isFriend
    ui.btnAdd.visible = !isFriend
    ui.btnAdd.disabled = hasApplied
    ui.btnAdd.label = hasApplied ? '已申请' : '加为好友'
    ui.btnBlack.label = friendDB.isInBlack(playerId) ? '解除拉黑' : '拉 黑'
  }
}
