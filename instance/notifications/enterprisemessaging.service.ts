import type { ServerMessagingConfiguration } from '~/data/notifications/notification'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'

export const service = defineService({
  operations: {
    'GET /configurations/me': showConfiguration,
    'PUT /configurations/me': (call) => {
      if (!hasRight(call.me, 'passports.rw')) throw new Refusal(403)
      const { passportIds } = call.body<{ passportIds: string[] }>()
      passportIds.forEach((id) => call.data.passports.get(id))
      for (const { id } of call.data.passports.all()) {
        call.data.passports.change(id, { isForNotifications: passportIds.includes(id) })
      }
      return showConfiguration(call)
    },
  },
})

function showConfiguration({ data }: Call): ServerMessagingConfiguration {
  const passports = data.passports.all().filter(({ isForNotifications }) => isForNotifications)
  return { passports: passports.map(({ id, name }) => ({ id, name })), updatedAt: passports[0]?.updatedAt }
}
