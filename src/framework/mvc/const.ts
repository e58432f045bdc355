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

  // All other windows are of level 0.
  /** Opens in place of all other windows. */
  VIEW_LV_1: 1,
  /** Closes when the player follows a way to something else. */
  VIEW_LV_3: 3,

  // What a view tells its own listeners.
  VIEW_COMPLETE: 'VIEW_COMPLETE',
  VIEW_DESTORY: 'VIEW_DESTORY',
} as const
