import { Refusal } from '../core/refusal'
import { defineService } from '../core/service'
import { readAlert } from './alert'
import { takeAlert } from './take-alert'

/** Where services push their alerts, with the login that the connector has for them. */
export const service = defineService({
  openOperations: {
    'POST /connectors/:id/alerts': async ({ data, params, request }) => {
      const connector = data.broadcastConnectors.get(params.id)
      const { userName, password } = connector.authentication ?? {}
      const login = `Basic ${Buffer.from(`${userName}:${password}`).toString('base64')}`
      if (connector.connectionType !== 'Push') throw new Refusal(404)
      if (!password || request.headers.get('Authorization') !== login) throw new Refusal(401)
      takeAlert(readAlert(await request.text()), connector, data)
      return { result: true }
    },
  },
})
