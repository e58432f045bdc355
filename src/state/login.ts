/** The login controller, as the rest of the game sees it. Start-up puts the real one in. */
export class Velmarch {
  static ins = new Velmarch()
  static getIns() {
    return Velmarch.ins
  }
  /** 0 until the role has a name. */
  registerStatus = 0
  /** The game has been entered and the stores are filled. */
  isEntered = false
  /** Changes of the VIP level are to be reported to the host. */
  vipUploadFlag = false
}
