/** A hero of the player, as far as lists ask. */
export interface FighterInfo {
  camp: number
  tab: { id: number; camp: number }
  vo: {
    pid: number
    stars: number
    level?: number
    wearSkin?: number
    linkPid?: number
    failureTime?: number
    /** He stands in the crystal, which lends him this level. */
    resonance?: number
    resonanceLevel?: number
    /** His talents. */
    mifa?: readonly unknown[]
    /** The level of the skill that only spirits have. */
    lingSkill?: number
  }
}
