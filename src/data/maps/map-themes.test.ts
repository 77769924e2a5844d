import { beforeEach, expect, test } from 'vitest'
import { mapLayer } from '~instance/maps/layer'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { mapApiService } from './map-api-service'
import { builtInMapTheme, layTheme, mapThemes } from './map-themes'

const services = mapLayer({ name: 'Services', position: 2 })
const servicesLayer = services.id

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ mapLayers: [mapLayer({ position: 1 }), services], as: maya })
  await mapThemes.refreshAllCachedThemes()
})

const paint = (value: string) => mapApiService.updateTheme('default', [{ key: 'status.available.color', value }])

test('of two quick changes the second shows, also on a layer', async () => {
  await mapThemes.getTheme(servicesLayer)
  await paint('#111111')
  const first = mapThemes.refreshAllCachedThemes()
  await paint('#222222')
  await Promise.all([first, mapThemes.refreshAllCachedThemes()])
  for (const id of [undefined, servicesLayer]) {
    expect((await mapThemes.getTheme(id)).status.available.color).toBe('#222222')
  }
})

test('a layer differs where it says so, and reaches names in any case', async () => {
  await mapApiService.updateTheme('default', [{ key: 'status.pendingapproval.color', value: '#333333' }])
  await mapApiService.updateLayerTheme(servicesLayer, [{ key: 'Room.Default.Color', value: '#444444' }])
  await mapThemes.refreshAllCachedThemes()
  const [account, layer] = await Promise.all([mapThemes.getTheme(), mapThemes.getTheme(servicesLayer)])
  expect(layer).toMatchObject({
    status: { pendingApproval: { color: '#333333', isOverridden: true } },
    room: { default: { color: '#444444', isOverridden: true } },
    space: builtInMapTheme.space,
  })
  expect(layer.status).not.toHaveProperty('pendingapproval')
  expect(account.room.default.color).toBe(builtInMapTheme.room.default.color)
})

test('without an answer the built-in colours hold, until the next request', async () => {
  instance.network.troubles.push({ request: 'themes', effect: 'fails' })
  await mapThemes.refreshAllCachedThemes()
  const theme = await mapThemes.getTheme(servicesLayer)
  expect(theme).toEqual(builtInMapTheme)
  // Readers add to what they are given.
  theme.room.default.color = '#555555'
  expect(await mapThemes.getTheme()).toEqual(builtInMapTheme)

  await paint('#666666').catch(() => {})
  instance.network.troubles.length = 0
  await paint('#666666')
  expect((await mapThemes.getTheme()).status.available.color).toBe('#666666')
})

test('no key reaches what all records share', async () => {
  await mapApiService.updateTheme('default', [{ key: '__proto__.polluted.color', value: 'yes' }])
  await mapThemes.refreshTheme()
  expect(Reflect.get({}, 'polluted')).toBeUndefined()
})

test('a colour that was taken back is that of the level below', () => {
  const theme = layTheme(builtInMapTheme, [{ key: 'status.available.color', value: null, isInherited: true }])
  expect(theme.status.available).toEqual({
    ...builtInMapTheme.status.available,
    isInherited: true,
    isOverridden: false,
  })
})
