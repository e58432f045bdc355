/*
 * Opens the land war's windows on sample data, one for each export. Sample rows and views are
 * registered while the module loads, before an export can be called.
 */
import { mvc, type Views } from '#mvc'
import { landWarCity } from '#realm/tables/world/landWar'
import { sampleRows } from '#samples'
import './land-war.module'
import { LandWarCityView } from './city-window.views'
import { LandWarDispatchView } from './dispatch.views'
import { LandWarLogPanel as Log } from './log-panel'
import { LandWarMinimapView } from './minimap.views'
import { LUOYANG, ready, show, tables } from './war.fixture'

sampleRows(tables)
mvc.reg(LandWarCityView, LandWarDispatchView, LandWarMinimapView)
export const LandWarCityWindow = () => show('LandWarCityView', landWarCity[LUOYANG] as Views['LandWarCityView']).container!
export const LandWarDispatch = () => show('LandWarDispatchView', { type: 1, cityId: LUOYANG }).container!
export const LandWarMinimap = () => show('LandWarMinimapView').container!

/**
 * Gives back a function, so that nothing opens before the scene is asked for. This panel isn't
 * opened through show, so ready() is called here first.
 */
const log = (isChoosing: boolean) => () => {
  ready()
  const panel = new Log()
  panel.open()
  if (isChoosing) panel.choose()
  return panel
}
export const LandWarLogPanel = log(false)
export const LandWarLogChoice = log(true)
