/*
 * Lays out the battle screen: the backgrounds and the fighting ground first, then a second group
 * with the health bars, the round title, the team list, the artifact rows, the dialogue and the
 * buttons. The code holds positions, starting pictures and first visibility. Much of it starts
 * hidden or with an empty text, so whoever uses the view has to fill and show those parts by their
 * keys. The one piece with behaviour is the team cell, which turns a Team into its picture, label,
 * marks and click handler.
 */
import { CampFighterNumBoxUI } from '#battle/formation/side-panels.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { box, button, cell, count, image, layout, line, list, name, number, series, text, title, use, whole } from '#layout'
import { BattleArtifactCellUI } from './artifacts'
import { RankingUI } from './ranking.layout'
import './battle.pictures'

/**
 * What one cell of temList is drawn from. The cell keeps nothing of its own, so a change in a team
 * shows only when the cell is drawn again.
 */
export interface Team {
  /**
   * Goes into both the picture name and the label: 3 gives battleNew_json.team3 and 队伍3. The
   * picture rules colour odd keys blue and even ones dark.
   */
  key: number
  /**
   * Shows the stamp of a finished fight. It is independent of isSeen, so a finished team that is
   * on the screen bears the stamp and the halo together.
   */
  isOver: boolean
  /** It is the one on the screen. */
  isSeen: boolean
  /**
   * Becomes the click handler of the whole cell. The cell itself neither moves the halo nor
   * switches the team, so that is left to this callback.
   */
  tap: () => void
}
/** One of the teams that fight one after the other. */
export const BattleTeamBtnUI = layout(126, 58, [
  { btnTeam: image('battleNew_json.team1', { touch: 'none' }), txtTeam: name('', { w: 110 }) },
  {
    imgSelected: image('common_json.halo', { x: 0, y: 0, w: 126, h: 58, visible: false }),
    imgWin: image('battleNew_json.finished', { x: 116, y: 9 }),
  },
])
/**
 * Sets every changing part on each draw, the two marks in both directions, so a cell that is given
 * another team keeps no stamp or halo from the one before. The team1 picture in the layout is only
 * a starting value.
 */
export const BattleTeamBtn = cell(BattleTeamBtnUI, (ui, { key, isOver, isSeen, tap }: Team) => {
  ui.btnTeam.skin = `battleNew_json.team${key}`
  ui.txtTeam.text = `队伍${key}`
  ui.imgWin.visible = isOver
  ui.imgSelected.visible = isSeen
  ui.setClickHandler(tap)
})

/**
 * Shared by infoBox, infoUpBox and infoTopBox, so a point has the same coordinates in all three
 * and things can move between them without being converted. The dark picture stands between the
 * first and the second. The const assertion keeps 'none' a literal type instead of a plain string.
 */
const STAGE = { x: 0, y: 0, w: 720, h: 1280, touch: 'none' } as const
/**
 * Common to both health bars, which add x: 21 themselves. The trough behind begins 3 higher and 3
 * further left and is 6 larger each way: the bar covers y 52 to 70, the trough 49 to 73. Only the
 * trough's y follows from here, so a new width or height has to be carried over to its 238 and 24
 * by hand.
 */
const BAR = { y: 52, w: 232, h: 18 }
/**
 * Gives the builder that series calls for each number. The number is ignored and the index sets
 * the place: 0, 58 and 116 for the three cells. The boxes around them are 174 wide, just three
 * steps, so a fourth cell would begin outside.
 */
const artifacts = () => (_: number, i: number) => use(BattleArtifactCellUI, { x: i * 58, y: 0 })
/** The fight, and around it what the player watches and steers it by. */
export const BattleMainViewUI = layout([
  {
    imgBgBottom: image('common_json.glimpse', { x: 0, y: 0, w: 860, h: 1700, touch: 'self' }),
    imgBg: image('', { x: 0, y: 0, w: 860, h: 1700 }),
    infoBox: box(STAGE, []),
    imgDark: image('battleNew_json.dark', { x: -300, y: -300, w: 1320, h: 1880, visible: false }),
    infoUpBox: box(STAGE, []),
    infoTopBox: box(STAGE, []),
  },
  whole([
    {
      topBox: box({ x: 0, right: 0, y: 0, h: 92, touch: 'none' }, [
        box({ x: 4, y: 4, w: 272, h: 84, skin: 'common/bg/itembg.png', rim: 0 }, [
          { txtName1: name('', { x: 20, y: 12, w: 232, h: 34, align: 'left' }) },
          image('common_json.rateBg', { x: 18, y: BAR.y - 3, w: 238, h: 24 }),
          {
            barLeft: image('battleNew_json.battleNew_proBar', { ...BAR, x: 21 }),
            txtHp1: count('', { x: 21, y: 46, w: 232, h: 30, size: 21 }),
          },
        ]),
        box({ right: 4, y: 4, w: 272, h: 84, skin: 'common/bg/itembg.png', rim: 0 }, [
          { imgFace: image('', { x: 18, y: 9, w: 38, h: 38 }), txtName2: name('', { x: 20, y: 12, w: 232, h: 34, align: 'right' }) },
          image('common_json.rateBg', { x: 18, y: BAR.y - 3, w: 238, h: 24 }),
          {
            barRight: image('battleNew_json.battleNew_proBarRed', { ...BAR, x: 21 }),
            txtHp2: count('', { x: 21, y: 46, w: 232, h: 30, size: 21 }),
          },
        ]),
        box({ y: 14, w: 176, h: 64, skin: 'battleNew_json.round', rim: 0 }, { txtRound: title('', { w: 120, h: 50, size: 30 }) }),
      ]),
    },
    {
      specialBox: box({ x: 140, right: 140, y: 168, h: 44, skin: 'common_json.common_bottom', rim: 0, visible: false }, [
        { specialBar: image('common_json.rate', { x: 6, y: 8, w: 428, h: 28 }) },
        { specialLb: count('', { isHtml: true, w: 420, align: 'center' }) },
      ]),
      toolBtn: button('锦囊', 'common_json.btn_Small4', { right: 6, y: 168, scale: 0.85, visible: false }),
      prizeBox: box({ x: 8, y: 100, w: 150, h: 130, touch: 'self', visible: false }, [
        { prizeCell: use(ItemCellUI, { x: 30, y: 0, scale: 0.8, touch: 'none' }) },
        { prizeLb: count('', { x: 0, y: 96, w: 150, h: 32, size: 21 }) },
      ]),
      txtWaveNum: title('', { y: 300, w: 500, h: 60, size: 40, alpha: 0 }),
      temList: list(BattleTeamBtn, { x: 8, y: 100, w: 126, h: 390, gap: 6 }),
    },
    {
      campAttrNumBox2: use(CampFighterNumBoxUI, { right: 6, y: 98, scale: 0.5, touch: 'self' }),
      boxArtifact1: box({ right: 80, y: 104, w: 174, h: 56, touch: 'none' }, series('artifactItemE', [1, 2, 3], artifacts())),
      txtFury1: count('', { right: 262, y: 116, w: 90, h: 32, align: 'right' }),
      campAttrNumBox1: use(CampFighterNumBoxUI, { x: 6, bottom: 330, scale: 0.5, touch: 'self' }),
      boxArtifact2: box({ x: 78, bottom: 334, w: 174, h: 56, touch: 'none' }, series('artifactItemS', [1, 2, 3], artifacts())),
      txtFury2: count('', { x: 260, bottom: 346, w: 90, h: 32, align: 'left' }),
    },
    {
      boxDamage: line(
        { right: 0, y: 222, w: 304, h: 60, gap: 4, align: 'left', touch: 'none', visible: false },
        { imgDamage: image('battleNew_json.total'), txtDamage: number('battleNew_json.totalNumber', '', { interval: -9 }) },
      ),
      boxTalk: box({ x: 20, right: 20, y: 172, h: 130, skin: 'common_json.row', visible: false }, [
        {
          imgHead: image('', { x: 14, y: 16, w: 94, h: 94 }),
          txtTalkContent: text('', { x: 124, y: 18, right: 20, h: 90, lines: 3, isHtml: true }),
        },
      ]),
    },
    { rightBox: box({ x: 3, bottom: 20, w: 236, h: 300 }, { ranking: use(RankingUI, { x: 0, y: 0 }) }) },
    {
      bottomBox: box(
        { right: 8, bottom: 30, w: 264, h: 70, visible: false },
        {
          btnExit: button('离开', 'battleNew_json.btnExit', { x: 0, y: 0 }),
          btnBreak: button('跳过', 'battleNew_json.btnBreak', { x: 88, y: 0 }),
          lockImg: image('common_json.lock', { x: 148, y: -10, scale: 0.5, touch: 'none' }),
          btnSpeed: button('1倍', 'battleNew_json.battleNew_x1', { x: 176, y: 0 }),
        },
      ),
    },
  ]),
])
