/*
 * Answers an identity provider's SCIM requests on the organisation's people. Its handlers check
 * the token before they read or change anything, and a Refusal ends a request that can't be met.
 * Finding and adding are shared with single sign-on, so both ways in agree on who is known and
 * where newcomers belong. People go out through showPerson, in SCIM's own shape.
 */
import { scim } from '../accounts/scim'
import { isOfSameAccount } from '../core/accounts'
import type { Person } from '../core/person'
import { Refusal } from '../core/refusal'
import { defineService, type OpenCall } from '../core/service'
import { withOwnerKept } from '../people/owners'
import { addProvided, findProvided } from './provided-people'

interface ScimUser {
  userName: string
  name?: { givenName?: string; familyName?: string }
  emails?: { value: string; primary?: boolean }[]
}

interface ScimChange {
  Operations: { op: string; path?: string; value: unknown }[]
}

/** Here an identity provider finds, adds and suspends people. The token that owners gave it is its only proof. */
export const service = defineService({
  openOperations: {
    'GET /v2/Users': (call) => {
      insistOnToken(call)
      const { filter = '' } = call.query
      // Only this one form of filter is understood, in capitals or not. An empty name in the
      // quotes passes and finds nobody with an address, whereas a missing filter is refused.
      const name = /^userName eq "([^"]*)"$/i.exec(filter)?.[1]
      if (name === undefined) throw new Refusal(400, 'Ask for one person: userName eq "…"')
      const found = findProvided(name, call.data)
      return {
        schemas: ['urn:ietf:params:scim:api:messages:2.0:ListResponse'],
        totalResults: found ? 1 : 0,
        Resources: found ? [showPerson(found)] : [],
      }
    },
    'POST /v2/Users': (call) => {
      insistOnToken(call)
      const { userName, name, emails = [] } = call.body<ScimUser>()
      const email = (emails.find(({ primary }) => primary) ?? emails[0])?.value ?? userName
      if (!email) throw new Refusal(400, 'Somebody needs a userName.')
      if (findProvided(email, call.data)) throw new Refusal(409, `${email} is here already.`)
      const added = addProvided(
        { email, firstName: name?.givenName ?? '', lastName: name?.familyName ?? '' },
        call.data,
      )
      return Response.json(showPerson(added), { status: 201 })
    },
    'PATCH /v2/Users/:id': (call) => {
      insistOnToken(call)
      const { data, params } = call
      const person = data.people.get(params.id)
      if (!isOfSameAccount(person, {})) throw new Refusal(404)
      if (person.status === 'pending') throw new Refusal(400, 'They haven’t joined yet.')
      const status = readActive(call.body<ScimChange>()) ? 'active' : 'suspended'
      // The change runs inside withOwnerKept, because suspending somebody could take away the
      // organisation's owner.
      return showPerson(withOwnerKept(person, data, () => data.people.change(person.id, { status })))
    },
  },
})

function insistOnToken({ data, request }: OpenCall): void {
  const { isEnabled, token } = scim(data)
  if (!isEnabled || request.headers.get('Authorization') !== `Bearer ${token}`)
    throw new Refusal(401, 'This token is no longer good, or SCIM is switched off.')
}

/** Providers name the field in the path, or in the value. */
function readActive({ Operations: [change] }: ScimChange): boolean {
  // Both {path: 'active', value: false} and {value: {active: false}} come out as {active: false}.
  // Only the first operation is read, and the text “false” is refused, as it is no boolean.
  const value = change?.path ? { [change.path]: change.value } : change?.value
  const active = typeof value === 'object' && value !== null && 'active' in value ? value.active : undefined
  if (typeof active !== 'boolean') throw new Refusal(400, 'Only “active” can be changed.')
  return active
}

const showPerson = ({ id, email, firstName, lastName, status }: Person) => ({
  schemas: ['urn:ietf:params:scim:schemas:core:2.0:User'],
  id,
  userName: email,
  name: { givenName: firstName, familyName: lastName },
  emails: [{ value: email, primary: true }],
  active: status === 'active',
})
