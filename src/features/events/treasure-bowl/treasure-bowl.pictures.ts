/*
 * Registers the pictures of the bowl under their skin names, each with what paints it, its size
 * and its options. Back and front of the bowl have one size, so that they meet when laid at the
 * same point with the heap between.
 */
import { pictures } from '#framework/pictures'

export const treasureBowlPictures = pictures({
  'jbp/bg/sea.jpg': ['bowlGround', 704, 1090],
  'jbp_json.back': ['treasureBowl', 540, 380],
  'jbp_json.front': ['treasureBowl', 540, 380, { front: true }],
  'jbp_json.bed': ['treasureHeap', 456, 112, { flat: true }],
  'jbp_json.heap': ['treasureHeap', 456, 330],
  'jbp_json.title': ['gameTitle', 360, 124, { text: '聚宝盆', color: '#fff0b0', edge: '#0d3a44', shine: '#9affe0' }],
  'jbp_json.coin': ['looseCoin', 60, 60],
  'jbp_json.ingot': ['content', 60, 60, { id: 'ingot' }],
  'jbp_json.jade': ['content', 60, 60, { id: 'jadeCoin' }],
  'jbp_json.bubble': ['goldBubble', 30, 30],
  'jbp_json.soft': ['softLight', 200, 200],
})
/**
 * Adds these names to the known pictures, so that the type checker follows the list above.
 */
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof treasureBowlPictures, unknown> {}
}
