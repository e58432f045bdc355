import { beforeEach, expect, test } from 'vitest'
import { ActionConsts, ActorProxyer, BasicAction } from '.'

const log: string[] = []
const hero = { name: 'hero', delAction: (action: BasicAction, destroy: boolean) => actions.delAction(action, destroy) }
let actions: ActorProxyer
class Step extends BasicAction {
  constructor(
    private id: string,
    type: 0 | 1 | 2,
  ) {
    super()
    this.setType(type)
  }
  override onStart() {
    log.push(`${this.id} starts`)
  }
  override onDestory() {
    log.push(`${this.id} ends`)
  }
}
beforeEach(() => {
  log.length = 0
  actions = new ActorProxyer(hero)
})
const steps = (type: 0 | 1 | 2, ...ids: string[]) => {
  const all = ids.map((id) => new Step(id, type))
  for (const one of all) actions.act(one)
  return all as [Step, Step, Step]
}

test('side by side', () => {
  const [a, b] = steps(ActionConsts.SAME, 'a', 'b')
  a.destroy()
  a.destroy()
  b.destroy()
  expect(log).toEqual(['a starts', 'b starts', 'a ends', 'b ends'])
})
test('alone: the new one ends the old one, whose end does not touch it', () => {
  const [, b] = steps(ActionConsts.ALONE, 'a', 'b')
  steps(ActionConsts.ALONE, 'c')
  expect(log).toEqual(['a starts', 'a ends', 'b starts', 'b ends', 'c starts'])
  expect(b.isDestory).toBe(true)
})
test('one after the other; one that waits may be dropped; the queue can begin anew', () => {
  const [a, b, c] = steps(ActionConsts.QUEUE, 'a', 'b', 'c')
  actions.delAction(b)
  a.destroy()
  c.destroy()
  steps(ActionConsts.QUEUE, 'd')
  expect(log).toEqual(['a starts', 'b ends', 'c starts', 'a ends', 'c ends', 'd starts'])
})

test('an action is given its actor and parameter, and tells its end once', () => {
  const ends: unknown[][] = []
  const action = Object.assign(new BasicAction(), { [ActionConsts.INJECT_ACTOR]: null, [ActionConsts.INJECT_PARAM]: 0 })
  actions.act(action, (actor: unknown) => ends.push([actor]), null, 7)
  expect(action).toMatchObject({ [ActionConsts.INJECT_ACTOR]: hero, [ActionConsts.INJECT_PARAM]: 7 })
  expect(() => action.start(hero)).toThrow('重复调用start了')
  action.destroy()
  action.destroy()
  expect(ends).toEqual([[hero]])
})
