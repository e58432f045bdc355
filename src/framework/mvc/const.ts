export const MvcConst = {
  // Bottom to top.
  SCENE_LAYER: 1,
  MAIN_LAYER: 2,
  VIEW_BOTTOM_LAYER: 3,
  VIEW_LAYER: 4,
  VIEW_TOP_LAYER: 5,
  MAIN_TOP_LAYER: 6,
  TIP_LAYER: 7,
  TOP_LAYER: 8,
  GUIDE_LAYER: 9,
  TOP_ALERT_LAYER: 10,
  LAYER_NAME_ARRAY: [
    'sceneLayer',
    'mainLayer',
    'viewBottomLayer',
    'viewLayer',
    'viewTopLayer',
    'mainTopLayer',
    'tipLayer',
    'topLayer',
    'guideLayer',
    'topAlertLayer',
  ],

  // Levels: windows of each can be closed together.
  VIEW_LV_0: 0,
  /** Opens in place of all other windows. */
  VIEW_LV_1: 1,
  VIEW_LV_2: 2,
  /** Closes when the player follows a way to something else. */
  VIEW_LV_3: 3,
  /** Opens over other screens, to which it leads back; closes only what stands on higher layers. */
  VIEW_LV: 4,
  VIEW_LV_MAX: 4,

  // What shows around a view: all, the same, no tabs at the foot; from the fourth on no currencies either.
  VIEW_TYPE1: 1,
  VIEW_TYPE2: 2,
  VIEW_TYPE3: 3,
  VIEW_TYPE4: 4,
  VIEW_TYPE5: 5,

  // What a view tells its own listeners.
  VIEW_COMPLETE: 'VIEW_COMPLETE',
  VIEW_DESTORY: 'VIEW_DESTORY',
} as const
