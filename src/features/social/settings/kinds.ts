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
