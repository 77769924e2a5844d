import type { IdentityProviderMetadata } from '~/data/accounts/account'
import { Refusal } from '../core/refusal'

/** What an identity provider says of itself, in XML: its first sign-in page, and its first certificate. */
export function readProviderMetadata(document: string): IdentityProviderMetadata {
  const service = /<(?:[\w-]+:)?SingleSignOnService\b[^>]*>/.exec(document)?.[0]
  if (!service) throw new Refusal(400, { ExceptionMessage: 'This file doesn’t come from an identity provider.' })
  const read = (name: string) => new RegExp(`\\b${name}="([^"]*)"`).exec(service)?.[1]
  return {
    url: read('Location')?.replaceAll('&amp;', '&'),
    bindingType: read('Binding')?.split(':').at(-1),
    signingCertificate: /X509Certificate>([^<]*)</.exec(document)?.[1]?.replaceAll(/\s/g, ''),
  }
}
