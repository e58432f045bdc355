/*
 * Lays out the card of a player: the stage with his figure, a strip with head and name, his power,
 * four facts, his heroes and the buttons. Texts begin empty and are filled by the view through the
 * names given here, so a renamed key has to be renamed there too. The picture import is needed for
 * its effect, as the stage is drawn from it.
 */
import { commonTitleItemUI, HeadItemCell2UI } from '#cells/head-cell.layout'
import { FighterInfoHeadCell } from '#cells/hero-cells'
import { blankHint, strip } from '#framework/layout/frames'
import { box, button, column, count, grid, hint, image, layout, line, list, number, text, title, use } from '#layout'
import './friends.pictures'

/**
 * The width of the stage picture, kept by the lines for power, heroes and buttons beneath it.
 */
const WIDE = 640
/**
 * The height of the stage picture, from which the parts below take their places. The heroes begin
 * at 560 + 212 = 772 and end at 907; the buttons begin at 1072 - 40 - 78 = 954. Raising this
 * number by more than 47 would push the heroes into the buttons.
 */
const STAGE = 560
/**
 * A fixed caption with an empty text beside it, named by `label`. A computed key would lose its
 * exact name in the type, so the cast restores it and lets the view use `ui.levelLb` and the
 * others with checking. Two of them and the gap take 286 * 2 + 12 = 584 of the grid's 600.
 */
const fact = <const N extends string>(words: string, label: N) =>
  line({ w: 286, h: 40, align: 'left' }, [
    hint(words),
    { [label]: text('', { w: 216, size: 25, align: 'left' }) } as Record<N, ReturnType<typeof text>>,
  ])
/** Who somebody is: as he stands there, what he is called, how strong he is, and what can be done about him. */
export const PlayerCardViewUI = layout([
  { blank_bg: image('common/bg/blank.png', { touch: 'self' }) },
  column({ gap: 12 }, [
    box({ w: 690, h: 1072 }, [
      { bg: image('common/bg/itembg.png', { x: 0, y: 0, right: 0, bottom: 0, touch: 'self' }) },
      { stageImg: image('friend/bg/stage.png', { y: 24 }) },
      { figureBox: box({ y: STAGE - 76, w: 0, h: 0, touch: 'none' }, []) },
      { titleItem: use(commonTitleItemUI, { y: 30, touch: 'none' }) },
      { headItem: use(HeadItemCell2UI, { x: 48, y: STAGE - 98 }) },
      strip({ x: 166, y: STAGE - 82, w: 462, h: 88 }, [
        { nameLb: title('', { x: 18, y: 6, w: 426, h: 46, size: 36, align: 'left' }) },
        { serverLb: count('', { x: 18, y: 52, w: 426, h: 30, size: 22, align: 'left' }) },
      ]),
      line({ y: STAGE + 36, w: WIDE, h: 56, gap: 10 }, [
        count('战力', { size: 28 }),
        { powerLb: number('common_json.numberline_power', '', { w: 330 }) },
      ]),
      grid(2, { y: STAGE + 100, w: 600, h: 100, gap: 12 }, [
        fact('等级', 'levelLb'),
        fact('VIP', 'vipLb'),
        fact('军团', 'armyLb'),
        fact('官阶', 'officeLb'),
      ]),
      { heroList: list(FighterInfoHeadCell, { y: STAGE + 212, w: WIDE, h: 135, gap: 12, across: true }) },
      line(
        { bottom: 40, w: WIDE, h: 78, gap: 16 },
        {
          btnBlack: button('拉 黑', 'common_json.btn_10', { w: 196 }),
          btnChat: button('私 聊', 'common_json.btn_15', { w: 190, h: 74 }),
          btnAdd: button('加为好友', 'common_json.btn_19', { w: 216, h: 74 }),
        },
      ),
    ]),
    { blankTip: blankHint() },
  ]),
])
