/*
 * Lays out the town screen: the town itself in a fixed box of 720 by 1280, and over it the
 * buttons, drawer and icon areas that hang on the edges of the screen. The areas for icons have no
 * size; they are corners from which the view counts to the left and down. What comes later lies
 * higher: the drawer covers the side buttons, while activeArea and btnShow stay above its veil.
 */
import { box, button, image, layout, panel, title, use, whole } from '#layout'
import { MainBtnUI } from './icons.layout'
import './screen.pictures'

const fold = 'mainMenu_json.fold'
export const MainCityUI = layout([
  { townBox: box({ x: 0, y: 0, w: 720, h: 1280 }, []) },
  whole([
    { veilImg: image('mainCity_json.veil', { x: 0, right: 0, y: -80, h: 330, alpha: 0.5 }) },
    { rightIconBg: image('common_json.common_bottom', { right: -6, y: 306, w: 104, h: 130, alpha: 0.2 }) },
    { rightArea: box({ right: 0, y: 319, w: 0, h: 0 }, []), btnArrow: button('', fold, { right: 26, y: 500, w: 44, h: 44 }) },
    { bottomActiveArea2: box({ right: 0, bottom: 249, w: 0, h: 0 }, []), btnHide: button('', fold, { right: 6, bottom: 184 }) },
    { btnMajordomo: use(MainBtnUI, { x: 5, bottom: 161 }), taskBox: use(MainBtnUI, { x: 94, bottom: 161 }) },
    {
      drawerBox: box({ x: 0, right: 0, y: 0, bottom: 0, visible: false }, [
        { drawerVeil: image('common_json.black', { x: 0, right: 0, y: -80, bottom: 0, alpha: 0.45, touch: 'self' }) },
        { drawerImg: image('common/bg/itembg.png', { right: 4, y: 112, w: 624, h: 234, touch: 'self' }) },
        title('诸事', { right: 564, y: 248, w: 44, h: 130, lines: 2, size: 40 }),
        { drawerPanel: panel({ right: 4, y: 222, w: 540, h: 100, showHint: true }) },
      ]),
    },
    {
      activeArea: box({ right: 0, y: 134, w: 0, h: 0 }, []),
      btnShow: button('', 'common_json.btn_add', { right: 20, y: 137, w: 68, h: 68 }),
    },
  ]),
])
