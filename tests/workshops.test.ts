import { expect, test, vi } from 'vitest'
import type { Display } from '#engine/display'
import type {
  BlacksmithHolesSelectWin,
  BlacksmithSkinView,
  BlacksmithTab1,
  BlacksmithTab2,
} from '#features/gear/divine-smith/divine-smith.views'
import type { EquipProfessionAlert } from '#features/gear/equipment/equipment.views'
import type { ForgeSmeltSetView, ForgeSmeltTipsView, ForgeSubPage1, ForgeSubPage2, ForgeSubPage3 } from '#features/gear/forge/forge.views'
import type { PreciousCombineLuckView, PreciousSubPage1 } from '#features/gear/pendants/combine.views'
import type { PreciousSubPage4 } from '#features/gear/pendants/custom.views'
import type { PreciousStoneEmbedView, PreciousStoneUpView, RoleStoneInfoView } from '#features/gear/pendants/gems.views'
import type { PreciousSelView } from '#features/gear/pendants/pick.views'
import type { PreciousSubPage2 } from '#features/gear/pendants/recast.views'
import type { PreciousCustomSkillView } from '#features/gear/pendants/skill-pick.views'
import type { GemMainView } from '#features/gear/star-stones/star-stones.views'
import type { GemSubPage1 } from '#features/gear/star-stones/workshop.views'
import type { RoleEquipUpView } from '#features/gear/strengthen/strengthen.views'
import { Button, type Component, Label } from '#kit'
import { ModuleMgr, mvc } from '#mvc'
import type { Views } from '#names'
import { MsgConst } from '#net/messages'
import { Net, REPLY } from '#net/socket'
import bag from '#realm/features/gear/bag'
import smith from '#realm/features/gear/divine-smith'
import forge from '#realm/features/gear/forge'
import pendants from '#realm/features/gear/pendants'
import stones from '#realm/features/gear/star-stones'
import { heroes } from '#realm/features/heroes/heroes'
import { LEVEL, Me } from '#realm/server/play'
import { stoneOfKind } from '#realm/tables/gear/star-stones'
import { DB } from '#state/db'
import { enterRealm, found, openWindow, rest, sayYes, soon, tapRow, windowOf } from './realm.fixture'

const COIN = 1
const JADE = 2
const PLACES = 60
const SWORD = 3001
const AXE = 3012
const BI = 5001
const SPARE = 5002
const AMBER = 5201
const MATERIALS = [1021, 3101, 3102, 3201, 3202, 4200, 5101, 5102, 5103, 5104]
const GEM = 7
const written = (one: Display): string[] => {
  if (!one.visible || one.alpha === 0) return []
  const own = one instanceof Button ? `[${one.label} ${one.disabled}]` : one instanceof Label ? one.text : ''
  return [own, ...(one.children as Display[]).flatMap((child) => ('visible' in child ? written(child) : []))].filter(Boolean)
}
const byFirst = <T extends object>(list: readonly T[]) => [...list].sort((a, b) => Object.values(a)[0] - Object.values(b)[0])

test('whatever is refused, late, tapped twice or cut off in the workshops: paid once, no choice lost, and known as the server has it', async () => {
  const { player, act } = await enterRealm('workshops')
  sayYes()
  const give = async (things: Record<number, number>) => {
    for (const [id, num] of Object.entries(things)) await act('give', { id, num })
  }
  for (const [id, num] of [
    [LEVEL, 99],
    [PLACES, 900],
  ])
    await act('value', { id, num })
  await act('hero', { id: 201, level: 95, stars: 9 })
  await give({ [COIN]: 1e9, [JADE]: 1e6, ...Object.fromEntries(MATERIALS.map((id) => [id, 9999])) })
  await give({ [SWORD]: 60, [AXE]: 1, [BI]: 6, [SPARE]: 40, [AMBER]: 99, [stoneOfKind(1, 2)]: 60 })
  const { bagDB, roleDB, preciousDB, blacksmithDB } = DB.ins
  const { newForgeModule, preciousModule, equipmentModule, bagModule, blacksmithModule } = ModuleMgr
  const { pid } = heroes({ player }).at(-1)!

  // What the server would say now, and what the client knows.
  const ask = (name: string, ...args: unknown[]) => {
    const all = { ...bag, ...smith, ...forge, ...pendants, ...stones } as Record<string, (me: Me, ...args: unknown[]) => object>
    return all[name]!(new Me(player), ...args) as Record<string, object[]>
  }
  type Hero = Partial<Record<'stoneLv' | 'stones' | 'gemItemIds', unknown>>
  const stonesOf = ({ stoneLv = 0, stones = [], gemItemIds = [] }: Hero) => ({ stoneLv, stones, gemItemIds })
  const lucky = () => (player.own.pendants as { mid: number; luck: number }[]).filter(({ mid }) => preciousDB.luck.has(mid))
  const real = () => ({
    equips: byFirst(ask('EQUIP_LIST').equips!),
    pendants: byFirst(ask('TREASURE_INFO').treasureData!),
    stones: byFirst(ask('STONE_LIST').stones!),
    items: player.bag,
    coins: player.values[COIN],
    hero: stonesOf(heroes({ player }).find((one) => one.pid === pid)!),
    smith: ask('BLACKSMITH_INFO'),
    grades: ask('EQUIP_SMELT_INFO').grades,
    luck: lucky().map(({ mid, luck }) => [mid, luck]),
    blessing: ask('TREASURE_LUCK', false).luck,
  })
  const known = (): { [K in keyof ReturnType<typeof real>]: unknown } => ({
    equips: byFirst(bagDB.getAllEquip().map(({ vo }) => vo!)),
    pendants: byFirst(bagDB.getAllPrecious().map(({ vo }) => vo!)),
    stones: byFirst(bagDB.getAllGems().map(({ vo }) => vo!)),
    items: Object.fromEntries(bagDB.itemMap.values().map(({ id, num }) => [id, num])),
    coins: DB.ins.coin,
    hero: stonesOf(roleDB.getFighterInfo(pid)!.vo),
    smith: blacksmithDB.mainInfo,
    grades: newForgeModule.grades,
    luck: [...preciousDB.luck].sort(([a], [b]) => a - b),
    blessing: preciousDB.pcsLuckVal,
  })
  const copy = <T>(all: T): T => JSON.parse(JSON.stringify(all))

  const page = async <P extends { ui: unknown }>(name: 'NewForgeView' | 'BlacksmithMainView', type: number): Promise<P['ui']> => {
    mvc.closeView(name)
    mvc.open(name as 'NewForgeView', type)
    const now = () => {
      const window = mvc.getView(name) as unknown as { isOpen: boolean; type: number; pages: { now?: P } } | undefined
      return window?.isOpen && window.type === type ? window.pages.now?.ui : undefined
    }
    const ui = await found(now)
    await rest()
    return ui
  }
  const bench = <P extends { ui: unknown }>(type: number) => {
    preciousDB.jumpInfo = bagDB.getAllPrecious().find(({ itemId }) => itemId === BI)!.vo!.treasureId
    return page<P>('NewForgeView', type)
  }
  const window = <V extends { ui: object }>(name: keyof Views, param?: unknown) => {
    mvc.getView(name)?.close()
    return openWindow<V>(name, param)
  }
  const choose = async <Row extends { tap: () => void }>(
    list: Component & { dataSource: readonly Row[] },
    num: number,
    fits = (_row: Row) => true,
  ) => {
    const rows = () => list.dataSource.filter(fits)
    await soon(() => expect(rows().length).toBeGreaterThanOrEqual(num))
    for (let i = 0; i < num; i++) tapRow(list, rows()[i])
    await rest()
  }
  const until = async <T>(find: () => T, change: () => void) => {
    if (!find()) change()
    await found(find)
    await rest()
    return find()
  }
  const worn = () => bagDB.getAllEquip().find(({ vo }) => vo!.belondTo === pid)!
  await until(worn, () => bagModule.upEquip(pid, bagDB.getAllEquip().find(({ itemId }) => itemId === AXE)!))
  const refining = async (mode: number) => {
    const ui = await page<ForgeSubPage3>('NewForgeView', 1)
    newForgeModule.refining = worn().vo!.mid
    mvc.send('BAG_UPDATE_EQUIP')
    ui.tabBtn.selectedIndex = mode
    return { ui, tap: () => (mode ? ui.btnGo : ui.raise.upBtn).tap() }
  }
  const gem = () => roleDB.getFighterInfo(pid)!.vo.gemItemIds?.[0]?.value ?? 0
  const withGem = async (id: number) => {
    if (gem() && gem() !== id)
      await until(
        () => !gem(),
        () => preciousModule.preciousGemChange(pid, gem(), false, GEM),
      )
    if (id) await until(gem, () => preciousModule.preciousGemChange(pid, id, true, GEM))
  }
  const stoneWork = async (type: number) => {
    const ui = await page<GemSubPage1>('NewForgeView', type)
    await until(
      () => ui.list.dataSource.length,
      () => {},
    )
    ui.btnAuto.tap()
    return { ui, tap: () => ui.btnGo.tap() }
  }

  /** What a step asks for, and how the player comes to its last tap. */
  const steps: [message: string, ready: () => Promise<{ ui: Display; tap: () => void }>][] = [
    [
      'EQUIP_COMBINE',
      async () => {
        const ui = await page<ForgeSubPage1>('NewForgeView', 0)
        await choose(ui.list, 3)
        return { ui, tap: () => ui.btnGo.tap() }
      },
    ],
    ['EQUIP_REFINE', () => refining(0)],
    ['EQUIP_REFORGE', () => refining(1)],
    [
      'EQUIP_SMELT',
      async () => {
        const ui = await page<ForgeSubPage2>('NewForgeView', 2)
        await choose(ui.list, 3)
        ui.btnGo.tap()
        const { btnGo } = await windowOf<ForgeSmeltTipsView>('ForgeSmeltTipsView')
        return { ui, tap: () => btnGo.tap() }
      },
    ],
    [
      'EQUIP_SMELT_SET',
      async () => {
        const ui = await window<ForgeSmeltSetView>('ForgeSmeltSetView')
        ui.c0.selected = !ui.c0.selected
        return { ui, tap: () => ui.btnGo.tap() }
      },
    ],
    [
      'PROFESSION_NEW_EQUIP_ATTR',
      async () => {
        await until(
          () => worn().vo!.professionAttr?.key,
          () => equipmentModule.inscribe(worn().vo!.mid),
        )
        const ui = await window<EquipProfessionAlert>('EquipProfessionAlert', worn().vo!.mid)
        return { ui, tap: () => ui.btnOk.tap() }
      },
    ],
    [
      'EQUIP_NEW_STRENGTH_UP',
      async () => {
        const ui = await window<RoleEquipUpView>('RoleEquipUpView', worn())
        ui.list.cells[0]!.item.tap()
        return { ui, tap: () => ui.raise.upBtn.tap() }
      },
    ],
    [
      'TREASURE_COMBINE',
      async () => {
        const ui = await page<PreciousSubPage1>('NewForgeView', 10)
        ui.slot1.item.tap()
        const picker = await windowOf<PreciousSelView>('PreciousSelView')
        await choose(picker.list, 5, ({ pendant }) => pendant.itemId === SPARE)
        picker.btnGo.tap()
        await rest()
        return { ui, tap: () => ui.btnGo.tap() }
      },
    ],
    [
      'TREASURE_LUCK',
      async () => {
        preciousDB.pcsLuckVal = (player.own.blessing as { value: number }).value = 99
        const ui = await window<PreciousCombineLuckView>('PreciousCombineLuckView')
        return { ui, tap: () => ui.getBtn.tap() }
      },
    ],
    [
      'TREASURE_RECAST',
      async () => {
        const ui = await bench<PreciousSubPage2>(11)
        return { ui, tap: () => ui.btnGo.tap() }
      },
    ],
    [
      'TREASURE_RECAST_SAVE',
      async () => {
        const ui = await bench<PreciousSubPage2>(11)
        await until(
          () => ui.btnSave.visible,
          () => ui.btnGo.tap(),
        )
        return { ui, tap: () => ui.btnSave.tap() }
      },
    ],
    [
      'TREASURE_CUSTOM',
      async () => {
        const ui = await bench<PreciousSubPage4>(13)
        ui.skillList2.dataSource[0]!.tap!()
        const choice = await windowOf<PreciousCustomSkillView>('PreciousCustomSkillView')
        choice.list.cells[1]!.tap()
        await rest()
        choice.btnGo.tap()
        return { ui, tap: () => ui.btnGo.tap() }
      },
    ],
    [
      'TREASURE_REFINE',
      async () => {
        const ui = await bench<PreciousSubPage2>(12)
        return { ui, tap: () => ui.btnGo.tap() }
      },
    ],
    ['STONE_COMPOUND_OR_CONVERT', () => stoneWork(20)],
    ['STONE_COMPOUND_OR_CONVERT', () => stoneWork(21)],
    [
      'PARTNER_GENERAL_STONE_LV_UP',
      async () => {
        const ui = await window<GemMainView>('GemMainView', pid)
        return { ui, tap: () => ui.raise.upBtn.tap() }
      },
    ],
    [
      'PARTNER_GENERAL_GEM',
      async () => {
        await withGem(0)
        const ui = await window<PreciousStoneEmbedView>('PreciousStoneEmbedView', { pid, part: GEM })
        return { ui, tap: () => ui.btnUp.tap() }
      },
    ],
    [
      'PARTNER_GENERAL_GEM',
      async () => {
        await withGem(AMBER)
        const ui = await window<RoleStoneInfoView>('RoleStoneInfoView', { pid, part: GEM })
        return { ui, tap: () => ui.btnStoneDown.tap() }
      },
    ],
    ...[0, pid].map((pid): (typeof steps)[number] => [
      'PARTNER_GENERAL_GEM_UP',
      async () => {
        if (pid) await withGem(AMBER)
        const ui = await window<PreciousStoneUpView>('PreciousStoneUpView', { pid, pos: pid && GEM, stoneid: AMBER })
        return { ui, tap: () => ui.btnGo.tap() }
      },
    ]),
    [
      'BLACKSMITH_EXP_UP',
      async () => {
        const ui = await page<BlacksmithTab1>('BlacksmithMainView', 0)
        return { ui, tap: () => ui.raise.upBtn.tap() }
      },
    ],
    [
      'BLACKSMITH_CHECK_SKIN',
      async () => {
        const [free] = blacksmithDB.getSkinList(1)
        await until(
          () => blacksmithDB.getSkinList(1)[0]!.isOwned,
          () => blacksmithModule.reqUnLockSkin(1, free!.id),
        )
        const ui = await window<BlacksmithSkinView>('BlacksmithSkinView', 1)
        return { ui, tap: () => ui.btnGo.tap() }
      },
    ],
    [
      'BLACKSMITH_ACT_BLESS',
      async () => {
        const ui = await page<BlacksmithTab2>('BlacksmithMainView', 1)
        return { ui, tap: () => ui.okBtn.tap() }
      },
    ],
    [
      'BLACKSMITH_BLESS_FIGHTER',
      async () => {
        const ui = await window<BlacksmithHolesSelectWin>('BlacksmithHolesSelectWin', 1)
        await choose(ui.list as never, 1)
        return { ui, tap: () => ui.sureBtn.tap() }
      },
    ],
  ]
  for (const { blacksmithId } of blacksmithDB.masters)
    for (let i = 0; i < 50; i++) {
      blacksmithModule.reqExpUp(blacksmithId)
      await rest(100)
    }

  const sent = vi.spyOn(Net, 'sendBytes')
  const asked = (message: string) => sent.mock.calls.filter(([id]) => id + REPLY === MsgConst[`S_${message}` as 'S_LOGIN']).length
  for (const [message, ready] of steps)
    for (const trouble of ['refused', 'late', 'cut']) {
      const why = `${message}, ${trouble}`
      for (const name of ['GetRewardView', 'ForgeEquipRefineAlert'] as const) mvc.getView(name)?.close()
      const { ui, tap } = await ready()
      await rest()
      const [before, said] = [copy(real()), written(ui)]
      const had = asked(message)
      const tapped = async (num: number) => {
        tap()
        await soon(() => expect(asked(message), why).toBe(had + num))
      }
      if (trouble === 'refused') {
        await act('refuse', { message, error: 'unknown' })
        await tapped(1)
        await rest()
        expect([copy(real()), written(ui)], why).toEqual([before, said])
        await act('refuse', {})
      } else await act('slow', { ms: 3000 })
      await tapped(trouble === 'refused' ? 2 : 1)
      await rest()
      if (trouble === 'cut') await act('drop')
      if (trouble === 'late') tap()
      await act('slow', { ms: 0 })
      await soon(() => expect(copy(real()), why).not.toEqual(before))
      if (trouble === 'late') expect(asked(message), `${why}: one payment`).toBe(had + 1)
      await rest(2000)
      await soon(() => expect(copy(known()), why).toMatchObject(copy(real())))
    }
})
