declare module '#names' {
  interface Stores {
    playerInfo: HeroInfo
  }
}

/** The player: what entering the game tells, kept up to date by pushes. */
export class HeroInfo {
  playerId = 0
  entityId = 0
  name = ''
  level = 0
  /** Before it was changed. */
  oldName = ''
  oldLevel = 0
  exp = 0
  oldExp = 0
  hp = 0
  maxHp = 0
  head = ''
  headFrameId = 0
  bubbleId = 0
  /** 1 man, 2 woman. */
  sex = 1
  key = 101
  vip = 0
  hideVip = 0
  fightValue = 0
  /** By attribute type. */
  serverAttrs: number[] = []
  todayOnlineTime = 0
  hefu = 0
  createPlayerType = 1
  loginTime = 0
  createTime = 0
  nickName = ''
  titleId = 0
  mountId = 0
  wingId = 0
  quality = 0
  equipId = 0
  worldLv = 0
  worldLvExpAddRate = 0
  awakenFreeNum = 0
  /** Of the hall of hero souls. */
  fighterSoulLevel = 0
  partnerResetFreeNum = 0
  isFight = false
}
