/** What the server keeps for the client. */
export const SETTING_TYPE = {
  QUESTION: 4,
  /** Settings that the player sees. */
  CLIENT: 5,
  /** What the client itself has to remember. */
  VALUE: 6,
}
/** Which of them the player has set. */
export const KEY = { music: 5, sound: 6, province: 7 }
/** Where a player comes from, counted from 1. */
export const PROVINCES = ['司隶', '豫州', '冀州', '兖州', '徐州', '青州', '荆州', '扬州', '益州', '凉州', '并州', '幽州', '交州']
/** A factor: what another name costs, or to become a man or a woman. */
export const RENEWING = 23_107
