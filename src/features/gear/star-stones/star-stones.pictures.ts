import { pictures } from '#framework/pictures'

export const starStonePictures = pictures({
  /** What a skill is for: attack, defence or help. */
  'gemMain_json.gemm_types*': (aim) => ['stamp', 36, 36, { text: '攻防辅'[Number(aim) - 1] ?? '攻' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof starStonePictures, unknown> {}
}
