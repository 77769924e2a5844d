import type { ServerTheme, ThemeProperty } from '~/data/maps/map-theme'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { Refusal } from '../core/refusal'
import type { Call, Operations } from '../core/service'
import { newRecord } from '../core/table'
import { keepUpload } from '../library/keep-upload'
import type { MapTheme } from './layer'
import { layerFor, refuseOthersThanOwners } from './plans'

/** The account's own comes first, and goes by the id "default" too. */
export const themes = collection('mapThemes', { show: showTheme, maySee: ({ layerId }) => !layerId })

export const themeOperations: Operations = {
  'GET /themes/:id': (call) => showTheme(themeFor(call)),
  'POST /themes': (call) => {
    refuseOthersThanOwners(call)
    const { name = '', properties } = call.body<ServerTheme>()
    const theme = { ...newRecord(), name, properties: properties ?? [], accountId: call.me.accountId }
    return showTheme(call.data.mapThemes.add(theme))
  },
  'PUT /themes/:id': changeTheme,
  'DELETE /themes/:id': (call) => {
    refuseOthersThanOwners(call)
    call.data.mapThemes.remove(themeFor(call).id)
  },

  'GET /layers/settings/:layerId/themes/:id': (call) => showTheme(themeFor(call)),
  'POST /layers/settings/:layerId/themes/:id': changeTheme,
}

function themeFor(call: Call): MapTheme {
  const { id, layerId } = call.params
  const { mapThemes } = call.data
  if (layerId) layerFor(layerId, call)
  const found = mapThemes
    .all()
    .find((one) => isOfSameAccount(one, call.me) && one.layerId === layerId && (id === 'default' || one.id === id))
  if (!found && id !== 'default') throw new Refusal(404)
  // Nobody has changed anything yet.
  return found ?? mapThemes.add({ ...newRecord(), name: '', layerId, properties: [], accountId: call.me.accountId })
}

function changeTheme(call: Call): ServerTheme {
  refuseOthersThanOwners(call)
  const { id, properties } = themeFor(call)
  const sent = call.body<{ properties: ThemeProperty[] }>().properties
  const kept = properties.filter(({ key }) => !sent.some((one) => one.key === key))
  // What is sent without a value is again as on the level above.
  const own = sent
    .filter(({ value }) => value !== null && value !== undefined && value !== '')
    .map((property) => ({ ...property, value: keepPicture(property, call) }))
  return showTheme(call.data.mapThemes.change(id, { properties: [...kept, ...own] }))
}

/** One that has just come up is sent by its address. */
const keepPicture = ({ type, value }: ThemeProperty, call: Call): ThemeProperty['value'] =>
  type === 'Content' && typeof value === 'string' && value.includes('/') ? keepUpload(value, call) : value

function showTheme({ id, name, properties }: MapTheme): ServerTheme {
  const own = { isInherited: false, isOverridden: true }
  return { id, name, properties: properties.map((property) => ({ ...property, ...own })) }
}
