import type { SsoConfiguration } from '~/data/accounts/account'
import { accountOf } from '../core/accounts'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'
import { receiveChunk } from '../core/uploads'
import { readProviderMetadata } from './provider-metadata'
import { singleSignOn } from './single-sign-on'

export const service = defineService({
  operations: {
    'GET /sso/configuration': (call) => showConfiguration(call),
    'POST /sso/configuration': (call) => {
      const changed = { ...showConfiguration(call), ...call.body<SsoConfiguration>() }
      Object.assign(singleSignOn(call.data), changed)
      return changed
    },
    'POST /sso/idpmetadata': (call) => {
      if (!hasRight(call.me, '#')) throw new Refusal(403)
      return receiveChunk(call, ({ content }) => readProviderMetadata(new TextDecoder().decode(content)))
    },
    'POST /sso/spmetadata': (call) => {
      const { assertionUrl = '' } = showConfiguration(call).serviceProviderMetadata ?? {}
      const document = `<EntityDescriptor entityID="${accountOf({}, call.data).id}">
  <SPSSODescriptor><AssertionConsumerService Location="${assertionUrl}"/></SPSSODescriptor>
</EntityDescriptor>`
      return new Response(document, { headers: { 'Content-Type': 'application/xml' } })
    },
  },
})

function showConfiguration({ data, me, origin }: Call): SsoConfiguration {
  if (!hasRight(me, '#')) throw new Refusal(403)
  const signInPage = `${origin}/app/login.aspx`
  return {
    ...singleSignOn(data),
    serviceProviderMetadata: { accountId: accountOf({}, data).id, assertionUrl: signInPage, loginUrl: signInPage },
  }
}
