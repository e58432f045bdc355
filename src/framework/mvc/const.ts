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

  VIEW_LV_0: 0,
  /** Full screens: one closes the others. */
  VIEW_LV_1: 1,
  VIEW_LV_2: 2,
  VIEW_LV_3: 3,
  VIEW_LV: 4,
  VIEW_LV_MAX: 4,

  // 1 to 3 show the main screen's head box, 3 to 5 hide its bottom bar.
  VIEW_TYPE1: 1,
  VIEW_TYPE2: 2,
  VIEW_TYPE3: 3,
  VIEW_TYPE4: 4,
  VIEW_TYPE5: 5,

  // What a view tells its own listeners.
  VIEW_COMPLETE: 'VIEW_COMPLETE',
  VIEW_DESTORY: 'VIEW_DESTORY',
} as const
