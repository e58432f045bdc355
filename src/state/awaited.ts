// What the state asks of features that are still to come. Each takes its line along when it is built.
declare module '../framework/mvc' {
  interface Views {
    ArrayingView: object
  }
  interface Modules {
    friendModule?: { askPlayerInfo(id: number): void }
    guideModule?: { goNextStep(step: string): void }
    newRechargeModule?: { freeCharge(id: number): void }
  }
}

export {}
