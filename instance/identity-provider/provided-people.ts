import { singleSignOn } from '../accounts/single-sign-on'
import { isOfSameAccount } from '../core/accounts'
import type { Data } from '../core/data'
import type { Person } from '../core/person'
import { newRecord } from '../core/table'
import { builtInGroups } from '../invitations/invite'
import { newcomer } from '../invitations/newcomer'
import { person } from '../people/person'
import type { SignedAnswer } from './signed-answer'

/** The provider speaks for the organisation's own account. */
export const findProvided = (email: string, data: Data): Person | undefined =>
  data.people.all().find((one) => isOfSameAccount(one, {}) && one.email.toLowerCase() === email.toLowerCase())

/** Why the provider's answer lets nobody in, in a sentence for the sign-in page. */
export function findFault({ email, attributes, certificate }: SignedAnswer, data: Data): string | undefined {
  const { authentication, idpCertificates, jitConfiguration: jit } = singleSignOn(data)
  if (authentication === 'Off') return 'Single sign-on is switched off.'
  if (withoutFrame(idpCertificates[0]?.idpCertificateValue) !== certificate)
    return 'The identity provider signs with another certificate than the one in the settings.'
  const known = findProvided(email, data)
  if (known) return known.status === 'suspended' ? `${known.displayName} is suspended.` : undefined
  if (!jit?.isEnabled) return `Nobody here has the address ${email}.`
  const { attributeName = '', attributeValue = '' } = jit
  const isWelcome = (!attributeName && !attributeValue) || attributes[attributeName] === attributeValue
  return isWelcome ? undefined : `Only people whose “${attributeName}” is “${attributeValue}” can come in.`
}

/** Finds whom the answer names. Whoever is new belongs to the organisation from now on. */
export function welcomeProvided({ email, attributes }: SignedAnswer, data: Data): Person {
  const known = findProvided(email, data)
  if (known?.status === 'active') return known
  const { firstName, lastName, userGroupId } = singleSignOn(data).jitConfiguration ?? {}
  const names = {
    firstName: attributes[firstName || 'firstName'] ?? '',
    lastName: attributes[lastName || 'lastName'] ?? '',
  }
  if (!known) return addProvided({ email, ...names }, data, userGroupId)
  // The provider has vouched for somebody who was invited.
  const displayName = nameOf({ email, ...names })
  return data.people.change(known.id, {
    ...names,
    displayName,
    status: 'active',
    offer: newcomer,
    invitationCode: undefined,
  })
}

type Provided = Pick<Person, 'email' | 'firstName' | 'lastName'>

/** People come to where their group is, or to the top. */
export function addProvided(provided: Provided, data: Data, groupId?: string): Person {
  const groups = data.userGroups.all()
  const group = groupId
    ? (data.userGroups.find(groupId) ?? groups.find(({ isDefaultJitUserGroup }) => isDefaultJitUserGroup))
    : undefined
  const top = data.locations.all().find((location) => !location.parentId && isOfSameAccount(location, {}))
  return data.people.add({
    ...person(provided),
    ...newRecord(),
    displayName: nameOf(provided),
    homeNetworkId: data.locations.find(group?.networkId)?.id ?? top?.id ?? '',
    groupIds: [...builtInGroups({ data, me: {} }), ...(group ? [group.id] : [])],
    offer: newcomer,
  })
}

const nameOf = ({ firstName, lastName, email }: Provided): string => `${firstName} ${lastName}`.trim() || email

/** People also paste certificates with the lines that stand around them in files. */
const withoutFrame = (certificate = ''): string => certificate.replaceAll(/-----[^-]+-----|\s/g, '')
