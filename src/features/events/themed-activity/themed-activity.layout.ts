import { DAY, DAYS, dayAt, feast, help, showpiece, TIME, WEEK } from '#cells/feast.layout'
import { ItemCellUI } from '#cells/item-cell.layout'
import { FOOT, foot, strip } from '#framework/layout/frames'
import { box, button, count, image, layout, redDot, series, use, whole } from '#layout'
import './themed-activity.pictures'

/** What heads each page: the feast's name, and how long it lasts. */
export const head = () =>
  [
    { titleImg: image('subjectAct_json.title1', { x: 6, y: 14, w: 364, h: 94 }), btnHelp: help() },
    box({ x: 22, y: 122, w: 330, h: 46, touch: 'none' }, [
      { imgTimeBg: image('subjectAct_json.subjectAct_time1') },
      { txtTime: count('剩余时间：29天23时59分', TIME) },
    ]),
  ] as const

/** A boat or a stall that leads to a page of the feast. */
export const SubjectActMainItem1UI = layout(160, 236, [
  { imgBg: image('subjectAct_json.entry1_1', { x: -28, y: 0, w: 216, h: 206 }) },
  strip({ x: -14, y: 192, w: 188, h: 44, touch: 'none' }, [{ txtName: count('助战推关', { w: 180, align: 'center', size: 26 }) }]),
  { imgRed: redDot({ x: 156, y: 182 }) },
])
/** Entries stand at the foot of the place, each where its theme says. */
export const SubjectActMainViewUI = layout([
  ...feast('subjectAct/bg/sujectAct_MainBg1.jpg'),
  whole([{ entryBox: box({ bottom: FOOT + 20, w: 720, h: 1000, touch: 'through' }, []) }, ...head(), foot([])]),
])

export const SubjectActLoginItemUI = layout(DAY.w, DAY.h, [
  { imgBg: image('feast_json.day') },
  { txtDay: count('第1天', { y: 8, w: 150, align: 'center', size: 25 }) },
  { itemCell: use(ItemCellUI, { y: 54, touch: 'none' }) },
  { imgState3: image('feast_json.dayPast', { alpha: 0.4 }) },
  { imgState2: image('feast_json.taken'), imgState1: image('common_json.lock', { bottom: 10, w: 52, h: 52 }) },
  { btnOK: button('领 取', 'common_json.btn_Small4', { bottom: 8, w: 144, h: 56 }), imgRed: redDot({ right: 0, y: 166 }) },
])
export const SubjectActLoginViewUI = layout([
  ...feast('subjectAct/bg/sujectAct_MainBg1.jpg'),
  whole([
    ...head(),
    showpiece(FOOT + WEEK.h + 40, '第7天 神·关羽的信物'),
    box({ ...WEEK, bottom: FOOT + 40, touch: 'through' }, [series('item', DAYS, (day) => use(SubjectActLoginItemUI, dayAt(day)))]),
    foot([]),
  ]),
])
