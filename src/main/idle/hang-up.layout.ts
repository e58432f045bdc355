/*
 * These two layouts place the controls over the battle field: one stage of the map, and the layer
 * with the map panel, the fight button, the chest, the side icons and the hint bubble. Here are
 * only positions, sizes and first pictures; MainHangUP in hang-up.page reaches the parts by their
 * keys and gives them texts, skins, visibility and taps, so a key can't be renamed on one side
 * alone. The node's width of 90 is also counted on there: drawMap centres a picture of 38 or 24
 * with (90 - size) / 2, which puts it at x 26 or 33.
 */
import '#cells/cells.pictures'
import { box, button, hint, icon, image, layout, line, name, panel, price, redDot, stack, text, use, whole } from '#layout'
import { MainBtnUI } from '#main/screen/icons.layout'
import './idle.pictures'
import '#main/screen/screen.pictures'

/**
 * Called once for each of the three income slots, so that they keep one size. The text starts
 * empty: showReward writes the shortened amount, and hides both label and icon of a slot for which
 * there is no earning.
 */
const earned = () => price('', { size: 23 })

/** A stage on the chapter's map. */
export const MainMenuMapNodeUI = layout(90, 76, [
  { nodeImg: image('mainMenu_json.node0', { y: 0 }) },
  { numLb: name('', { y: 40, w: 90, h: 30, size: 23 }) },
])

/** On the battle field: the way through the chapter with the next fight, and the chest in which income adds up. */
export const MainHangUPUI = layout([
  whole([
    {
      nodeBox: panel({ x: 8, right: 162, bottom: 183, h: 117 }),
      ackBtn: box({ right: 8, bottom: 180, w: 156, h: 156, guide: '挑战关卡' }, [
        { bossImg: image('common_json.halo', { x: -6, right: -6, y: -6, bottom: -6 }) },
        image('mainMenu_json.battle'),
        { ackLb: name('', { x: 4, y: 94, w: 148, h: 40, size: 26 }) },
      ]),
      horseGuideBox: box({ x: 10, bottom: 304, w: 350, h: 64, guide: '挂机宝箱' }, [
        image('common_json.common_bottom', { x: 40, right: -50, y: 2, h: 62 }), // with a corner for the rules
        { imgCoinBg: icon(84, { x: -2, y: -12 }) },
        { timeLb: price('', { x: 88, y: 4, w: 200, h: 28, size: 25, align: 'left' }) },
        line(
          { x: 88, y: 30, w: 300, h: 32, gap: 6, align: 'left' },
          {
            gjIcon_0: icon(28),
            gjLb_0: earned(),
            gjIcon_1: icon(28),
            gjLb_1: earned(),
            gjIcon_2: icon(28),
            gjLb_2: earned(),
          },
        ),
        { coinEffBox: box({ x: 40, y: 32, w: 0, h: 0, touch: 'none' }, []), boxRed: redDot({ x: 57, y: 2, w: 28, h: 28 }) },
      ]),
      btnHelp: button('', 'share_json.share_help', { x: 370, bottom: 332, scale: 0.75 }),
      countBox0: box({ x: 418, bottom: 304, w: 134, h: 62 }, [
        image('common_json.common_bottom', { x: 0, right: 0, y: 0, h: 62 }),
        hint('下一关', { y: 2, w: 126, h: 30 }),
        line({ y: 29, w: 128, h: 32, gap: 4 }, { countIcon0: icon(26), countLab0: price('', { size: 21 }) }),
      ]),
      fastBtn: use(MainBtnUI, { right: -1, bottom: 337, guide: '快速挂机入口' }),
      sideBox: stack(
        { x: 4, y: 420, w: 92, h: 270, gap: 0 },
        { infoBtn: use(MainBtnUI, { guide: '新手攻略' }), shopLimitBtn: use(MainBtnUI), btnMine: use(MainBtnUI) },
      ),
      guajiBox: box({ x: 60, bottom: 450, w: 0, h: 0, touch: 'none' }, []),
      // Between the tasks and the icons, with its tail towards the fight.
      falseGuide: box({ right: 86, bottom: 354, w: 222, h: 90, visible: false, touch: 'none' }, [
        { falseGuideImg: image('mainCity_json.bubble', { x: 0, y: 0, w: 222, h: 90 }) },
        text('推关后可领取通关奖励哦', { x: 10, y: 4, w: 202, lines: 2, size: 23, align: 'center' }),
      ]),
    },
  ]),
])
