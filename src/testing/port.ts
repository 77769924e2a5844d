import type { AddressInfo } from 'node:net'
import { serve } from '@hono/node-server'
import { afterAll } from 'vitest'
import { setGlobalConfigData } from '~/platform/environment'
import { configurationService } from '~/platform/requests/configuration-service'

/**
 * Opens a port for a test file. Files go up by XMLHttpRequest, which needs a server that listens. Call the answer
 * after `startInstance`, whose instance then answers there too. Requests wait for `road`.
 */
export function openPort(road: () => Promise<void> = () => Promise.resolve()): () => Promise<void> {
  const listening = new Promise<AddressInfo>((resolve) => {
    const answer = (request: Request) => road().then(() => fetch(request))
    const server = serve({ fetch: answer, port: 0, hostname: '127.0.0.1' }, resolve)
    afterAll(() => void server.close())
  })
  return async () => {
    const address = `http://127.0.0.1:${(await listening).port}`
    setGlobalConfigData({ apiUrl: address, instanceUrl: address })
    configurationService.refreshUrls()
  }
}
