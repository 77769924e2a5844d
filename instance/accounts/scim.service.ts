import type { ScimConfiguration } from '~/data/accounts/scim-service'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { newScimToken, scim } from './scim'

/** Owners say whether an identity provider may add people, and get its token. */
export const service = defineService({
  operations: {
    'GET /admin/configuration': showConfiguration,
    'POST /admin/configuration': (call) => {
      insistOnOwner(call)
      Object.assign(scim(call.data), { isEnabled: call.body<ScimConfiguration>().isEnabled })
      return showConfiguration(call)
    },
    'POST /admin/token': (call) => {
      insistOnOwner(call)
      const token = newScimToken()
      Object.assign(scim(call.data), { token })
      return { token }
    },
  },
})

function showConfiguration(call: Call): ScimConfiguration {
  insistOnOwner(call)
  return { ...scim(call.data), endpoint: `${call.origin}/scim/v2` }
}

function insistOnOwner({ me }: Call): void {
  if (!hasRight(me, '#')) throw new Refusal(403)
}
