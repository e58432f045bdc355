/*
 * Draws attribute icons as square stamps bearing one character, chosen by the attribute's number.
 */
import { pictures } from '#framework/pictures'

/** One character for each attribute. */
const SIGNS: Record<string, string> = { 31: '命', 32: '攻', 33: '御', 34: '速', 41: '暴', 42: '格', 43: '增', 44: '减', 45: '体', 46: '力' }
/**
 * A number without a sign, such as 35, gets 属.
 */
export const heroInfoPictures = pictures({
  'newroleinfo_json.newroleinfo_attr_*': (id) => ['stamp', 40, 40, { text: SIGNS[id] ?? '属' }],
})
declare module '#framework/pictures' {
  interface Pictures extends Record<keyof typeof heroInfoPictures, unknown> {}
}
