/*
 * Reads and changes how the account signs in elsewhere, and writes the XML that describes this
 * instance to an identity provider. The operations go through showConfiguration, which checks the
 * right to do so.
 */
import type { SsoConfiguration } from '~/data/accounts/account'
import { serviceSegments } from '~/platform/requests/service-segments'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, type Call } from '../core/service'

export const service = defineService(serviceSegments.authentication, {
  operations: {
    'GET /sso/configuration': (call) => showConfiguration(call),
    'POST /sso/configuration': (call) => {
      // The call to showConfiguration also refuses whoever lacks the right, before anything
      // changes. Sent fields win whole: a nested object replaces the stored one and isn't merged
      // with it.
      const changed = { ...showConfiguration(call), ...call.body<SsoConfiguration>() }
      Object.assign(call.data.singleSignOn, changed)
      return changed
    },
    'POST /sso/spmetadata': (call) => {
      const { assertionUrl = '' } = showConfiguration(call).serviceProviderMetadata ?? {}
      const document = `<EntityDescriptor entityID="${call.data.account.id}">
  <SPSSODescriptor><AssertionConsumerService Location="${assertionUrl}"/></SPSSODescriptor>
</EntityDescriptor>`
      return new Response(document, { headers: { 'Content-Type': 'application/xml' } })
    },
  },
})

/**
 * The metadata comes after the stored fields, so a stored copy never shows and the addresses
 * follow the origin of the request.
 */
function showConfiguration({ data, me, origin }: Call): SsoConfiguration {
  if (!hasRight(me, '#')) throw new Refusal(403)
  const signInPage = `${origin}/app/login.aspx`
  return {
    ...data.singleSignOn,
    serviceProviderMetadata: { accountId: data.account.id, assertionUrl: signInPage, loginUrl: signInPage },
  }
}
