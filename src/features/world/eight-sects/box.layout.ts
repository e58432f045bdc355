import { layout, use, whole } from '#layout'
import { MainBtnUI } from '#main/screen/icons.layout'

/** On the battle field, beside the icons of what runs. */
export const FactionChallengeBoxUI = layout(whole({ btnIcon: use(MainBtnUI, { right: 340, y: 132 }) }))
