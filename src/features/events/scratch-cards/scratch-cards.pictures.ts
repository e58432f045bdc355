/*
 * Describes the scratch-card pictures by skin name, each with a kind, a size and options, and adds
 * the names to the known picture keys; two of them are discs.
 */
import { disc, pictures } from '#framework/pictures'

/**
 * Field height on the large ticket. The silver is 4 lower, 146, which equals the height of FIELD
 * in the layout; change both together or silver and number no longer cover each other.
 */
const FIELD = 150
export const scratchCardsPictures = pictures({
  'scratchTicket/bg/bg.jpg': ['scratchGround', 720, 1440],
  'scratchTicket/ticket.png': ['ticket', 640, 400, { field: 112 }],
  'scratchTicket/large.png': ['ticket', 700, 450, { field: FIELD }],
  'scratchTicket_json.silverSmall': ['silver', 524, 108, { text: '刮开有喜', begun: true }],
  'scratchTicket_json.silver': ['silver', 584, FIELD - 4, { text: '用手指刮开' }],
  'scratchTicket_json.crumb': ['crumb', 20, 20],
  'scratchTicket_json.title': ['gameTitle', 360, 120, { text: '刮刮乐', color: '#fff0c0', edge: '#5a1a0c', shine: '#ffd9a0' }],
  'scratchTicket_json.boxNormal': ['content', 96, 96, { id: 'chest' }],
  'scratchTicket_json.boxSelect': ['halo', 140, 148, { square: true }],
  'scratchTicket_json.boxTag': ['stamp', 44, 44, { text: '今日' }],
  'scratchTicket_json.numBg': ['ticketNumber', 590, 124],
  'scratchTicket_json.numBgS': ['ticketNumber', 295, 62],
  'scratchTicket_json.notice': disc('medal', 'wealth'),
  'scratchTicket_json.mine': disc('banknote', 'war'),
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof scratchCardsPictures, unknown> {}
}
