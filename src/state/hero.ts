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
    /** Skills that were quenched. */
    skillRefine?: readonly unknown[]
    /** The branch of his war soul; 0: it still sleeps. */
    soulBranch?: number
    /** How far his places for star stones are. */
    stoneLv?: number
    /** The level of the skill that only spirits have. */
    lingSkill?: number
  }
}
