/*
 * Goes through choosing a service and downloading its file, against an instance started anew for
 * each test with Maya signed in. The first test follows one choice to a real request with an API
 * key, the second has choices, failures and a cancelled download overlap. Both change one model,
 * as a screen would.
 */
import { observable } from 'mobx'
import { beforeEach, expect, test, vi } from 'vitest'
import { apiTokenService } from '~/data/api-tokens/api-token-service'
import { startInstance } from '~/testing/instance'
import { maya } from '~/testing/people'
import { powerAutomateService } from './power-automate-service'

let instance: Awaited<ReturnType<typeof startInstance>>
beforeEach(async () => {
  instance = await startInstance({ as: maya })
})

/**
 * Only the members of the model are observed. Its items stay the plain objects they were, so the
 * `data` a fetch leaves on one can be read from it directly.
 */
const start = async () => observable(await powerAutomateService.getOptions(), {}, { deep: false })

test('the file takes an API key, with which its first call works', async () => {
  const model = await start()
  expect(model.items).toHaveLength(8)
  model.value = model.items?.find(({ label }) => label === 'User Service')?.value
  await powerAutomateService.onOptionsChange(model)
  expect(model).toMatchObject({ canDownload: true, isLoading: false, hasError: false })
  expect(model.description).toContain('<h1>')

  // Watched only from here on: choosing the service has already fetched its document and left it
  // on the item, so the download needs no request.
  const fetched = vi.spyOn(globalThis, 'fetch')
  const { fileName, data } = await powerAutomateService.processOptions(model)
  expect(fetched).not.toHaveBeenCalled()
  expect(fileName).toBe('orvanti.user-service.powerautomate.json')
  expect(data).toMatchObject({
    host: window.location.host,
    basePath: '/',
    schemes: ['http'],
    parameters: {},
    responses: {},
    security: [{ 'API Key': [] }],
  })
  // The file's shared `parameters` and `responses` are empty, so a reference to them would lead
  // nowhere. An empty `security` would tell readers that this operation needs no key.
  expect(JSON.stringify(data.paths)).not.toMatch(/#\/(components|parameters|responses)|"security":\[\]/)

  const { id, apiKey = '' } = await apiTokenService.createToken({ name: 'Flow', description: null, userId: maya.id })
  await apiTokenService.updateToken(id, { isApiKeyEnabled: true })
  // With "/" as `basePath`, a path in the file is the whole path and can follow the origin
  // directly.
  const [path = ''] = Object.keys(data.paths)
  const answer = await fetch(window.location.origin + path, { headers: { 'x-orvanti-api-key': apiKey } })
  expect(answer.status).toBe(200)
})

test('only the newest choice counts, and what couldn’t be fetched is tried again', async () => {
  const model = await start()
  const [users, reservation] = model.items ?? []
  instance.network.troubles = [{ request: 'GET /api/v3/users/openapi', effect: 'fails' }]
  model.value = users?.value
  const first = powerAutomateService.onOptionsChange(model)
  model.value = reservation?.value
  await Promise.all([first, powerAutomateService.onOptionsChange(model)])
  expect(model).toMatchObject({ canDownload: true, hasError: false })

  model.value = users?.value
  await powerAutomateService.onOptionsChange(model)
  expect(model).toMatchObject({ hasError: true, description: 'Unable to retrieve API doc for User Service.' })
  instance.network.troubles = []
  // `cancel` is there at once, because the promise's function runs before `processOptions`
  // returns. Cancelling rejects the download but doesn't stop the fetch, whose document still ends
  // up on the item.
  const download = powerAutomateService.processOptions(model)
  model.cancel?.()
  await expect(download).rejects.toBeUndefined()
  await vi.waitFor(() => expect(users?.data).toBeTruthy())
})
