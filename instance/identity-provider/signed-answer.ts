import { readToken, signAccessToken } from '../core/tokens'
import type { ProviderPerson } from './provider-person'

/** What the identity provider says of somebody who has signed in there. */
export interface SignedAnswer extends Pick<ProviderPerson, 'email' | 'attributes'> {
  certificate: string
}

/** It stands in the provider's file, and whoever trusts the provider keeps it. */
export const certificate = Buffer.from('The identity provider of the demo has signed this.').toString('base64')

/** A token stands for the signed document. As it names nobody of the organisation, it opens nothing else. */
export const signAnswer = ({ id, email, attributes }: ProviderPerson): string =>
  signAccessToken(id, { answer: { email, attributes, certificate } satisfies SignedAnswer })

export function readAnswer(token: string): SignedAnswer | undefined {
  const { claims } = readToken(token) ?? {}
  return claims && 'answer' in claims ? (claims.answer as SignedAnswer) : undefined
}
