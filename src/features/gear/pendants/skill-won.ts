/*
 * Lays out and fills the celebration for a skill that was won, leaving its texts and pictures to
 * `drawPendantSkill` and the stars to `drawStars`.
 */
import { drawStars } from '#cells/stars'
import { blankHint, dusk } from '#framework/layout/frames'
import { box, column, icon, image, layout, name, text, whole } from '#layout'
import { celebration } from '#windows/celebration'
import { drawPendantSkill } from './skills'

const SkillWonUI = layout(
  whole([
    dusk(),
    box({ w: 720, h: 1280, touch: 'through' }, [
      { boxBone: box({ x: 360, y: 380, w: 0, h: 0, touch: 'none' }, []) },
      column({ y: 600, w: 600, gap: 12, skin: 'common/bg/itembg.png' }, [
        box({ w: 106, h: 106 }, { frame: image('common_json.quality0'), icon: icon(82), starBox: box({ y: 82, w: 100, h: 22 }, []) }),
        { skillName: name('', { w: 520, align: 'center' }) },
        { descLb: text('', { w: 520, lines: 2, align: 'center' }) },
      ]),
      { bottomBox: blankHint(960) },
    ]),
  ]),
)
/** A hero has a new skill: by a tactic, or by a pair of stones with so many stars. */
export class SkillWon extends celebration(SkillWonUI, 'getReward')<{ skill: number; star?: number }> {
  override draw() {
    const { ui } = this
    const { skill, star = 0 } = this.param
    // Stars decide the frame: 3 of them make quality 40, which is frame 4. Without stars
    // `undefined` lets the default of `drawPendantSkill` step in, the skill's own quality or else
    // 10.
    const quality = star ? 10 * (star + 1) : undefined
    drawPendantSkill(skill, { icon: ui.icon, frame: ui.frame, name: ui.skillName, text: ui.descLb, quality })
    drawStars(ui.starBox, star)
  }
}
