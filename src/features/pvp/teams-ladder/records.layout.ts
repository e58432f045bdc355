import { ShowNoneViewUI } from '#cells/small-cells.layout'
import { DuelItem, RoundItem } from '#features/pvp/hub/rows.layout'
import { blankHint, dusk, sheet } from '#framework/layout/frames'
import { box, hint, image, layout, line, list, name, price, text, title, use } from '#layout'
import '#cells/cells.pictures'
import '#features/pvp/hub/hub.pictures'
import './teams-ladder.pictures'

const ALL = { w: 628, h: 880, gap: 10 }
export const TopBattleRecordWinUI = layout(
  sheet({ title: '挑战记录' }, [
    box({ w: 628, h: 880 }, [{ list: list(DuelItem, ALL) }, { nullBox: use(ShowNoneViewUI, { visible: false }) }]),
  ]),
)
export const TopBattlePlayBackWinUI = layout(sheet({ title: '战斗回放' }, [{ list: list(RoundItem, { w: 628, h: 500, gap: 10 }) }]))
/** How a match has ended, fight by fight. */
export const TopBattleResultsWinUI = layout([
  dusk(),
  { gloryBox: box({ x: 0, y: 60, w: 720, h: 500, touch: 'none' }, []) },
  { clashImg: image('arena_json.clash', { x: -120, y: 150, h: 230 }) },
  { heloWin: image('topBattle_json.img_fen2', { x: 190, y: 200 }), roleWin: image('topBattle_json.img_fen1', { x: 440, y: 200 }) },
  { titleTxt: title('', { y: 50, w: 500, h: 96, size: 80 }) },
  {
    mvpBox: box({ y: 394, w: 680, h: 150, skin: 'common/bg/itembg.png' }, [
      { imgMvp: image('', { x: 0, w: 112, h: 112 }) },
      hint('最佳武将', { x: 136, y: 2, w: 200, align: 'left' }),
      {
        txtMvpName: name('', { x: 136, y: 34, w: 230, align: 'left' }),
        txtMvpDamage: text('', { x: 136, y: 74, w: 280, size: 23, align: 'left' }),
      },
      line({ right: 0, w: 210, h: 60, gap: 8 }, ['积分', { scoreTxt: price('', { size: 40 }) }]),
    ]),
  },
  {
    fightBox: box({ y: 560, w: 680, h: 500 }, { list: list(RoundItem, { w: 628, h: 500, gap: 8 }) }),
  },
  blankHint(1106),
])
