/*
 * Turns a press of Add or Suspend at the provider into SCIM requests, and the answers into a
 * sentence for its page. Provision first searches by email, then changes whom it found or creates
 * whoever is missing. Both steps go through send, which hands the request to the SCIM service
 * within the same process and on the same data.
 */
import { setting, type Data } from '../core/data'
import { openServices } from '../core/service'
import type { ProviderPerson } from './provider-person'
import { service } from './scim.service'

declare module '../core/data' {
  interface Settings {
    /** With what the identity provider reaches the organisation. */
    providerAccess: { address: string; token: string }
  }
}

export const providerAccess = setting('providerAccess', { address: '', token: '' })

/** Adds or suspends somebody at the organisation, and says how that went. */
export async function provision(person: ProviderPerson, isActive: boolean, data: Data): Promise<string> {
  const { email, attributes } = person
  const found = await send('GET', `/Users?filter=${encodeURIComponent(`userName eq "${email}"`)}`, data)
  if (!found.ok) return found.message
  const [known] = found.Resources ?? []
  // Suspending never creates anybody. Adding somebody who is there already only sets them active
  // again.
  if (!known && !isActive) return `The organisation doesn’t know ${email}.`
  const name = { givenName: attributes.firstName, familyName: attributes.lastName }
  const answer = known
    ? await send('PATCH', `/Users/${known.id}`, data, {
        Operations: [{ op: 'replace', path: 'active', value: isActive }],
      })
    : await send('POST', '/Users', data, { userName: email, name })
  return answer.ok ? `${email} is ${isActive ? 'active' : 'suspended'} now.` : answer.message
}

interface Answer {
  ok: boolean
  message: string
  Resources?: { id: string }[]
}

/** Calls no other server, whatever address somebody has typed. */
async function send(method: string, path: string, data: Data, sent?: object): Promise<Answer> {
  const { address, token } = providerAccess(data)
  if (!/^https?:\/\/[^/]+\/scim\/v2\/?$/.test(address)) return { ok: false, message: `Nobody answers at “${address}”.` }
  // A slash at the end is dropped, as the path begins with one: /scim/v2/ and /Users give
  // /scim/v2/Users.
  const request = new Request(address.replace(/\/$/, '') + path, {
    method,
    headers: { Authorization: `Bearer ${token}`, 'Content-Type': 'application/scim+json' },
    body: sent && JSON.stringify(sent),
  })
  const answer = await openServices('/scim', [service], data).fetch(request)
  // Here ok comes last, so the response's own status decides, whatever the body says.
  return { ...(await answer.json()), ok: answer.ok }
}
