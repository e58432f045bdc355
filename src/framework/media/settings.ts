/** What pictures and sounds must know of the player and the tables. The state fills it. */
export const Media = {
  /** The player's music switch. */
  isMusicOn: () => true,
  /** The music of the scene that is shown; empty where it has none. */
  sceneMusic: () => '',
  /** The sound that a row of the sound table names. */
  soundOf: (_row: number) => '',
  /** Address of the picture that the player has at the mini-game host. */
  accountHead: () => '',
}
