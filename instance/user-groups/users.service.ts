/*
 * Serves the configuration of user attributes and the rules by which people belong to groups, next
 * to the operations for groups themselves. Attributes are a collection with its own checks, and
 * PUT is wrapped to complete the body before and to renumber the others afterwards. Rules can be
 * tried out in a search before they are set. Setting them touches the people concerned, and
 * `keepingAnOwner` is put around the whole service.
 */
import type { CustomAttributeDefinition, UserGroupRule } from '~/data/users/user-attribute'
import { collection } from '../core/collection'
import type { Data } from '../core/data'
import { findFitting, membersOf } from '../core/membership'
import { hasRight } from '../core/rights'
import { defineService, withBody, type Call } from '../core/service'
import { newRecord, pick } from '../core/table'
import { administers } from '../locations/location-tree'
import { ownAttributes, type UserAttribute } from './user-attribute'
import { keepingAnOwner } from '../people/owners'
import { insistOnAdministrator, insistOnRights } from '../people/roles'
import { users } from '../people/users'
import { insistOnGroup, userGroupOperations } from './user-groups'

const mayChange = (_: unknown, { me }: Call) => hasRight(me, '#')

/**
 * Used three times: for what the collection accepts, for the comparison in `faultsIn` and for what
 * PUT fills in. A new field here affects all three.
 */
const settable: (keyof UserAttribute & string)[] = [
  'displayName',
  'propertyName',
  'description',
  'icon',
  'inputType',
  'isRequired',
  'isVisible',
  'order',
]

const attributes = collection('userAttributes', {
  show: showAttribute,
  mayChange,
  settable,
  // An empty object means no faults. A new attribute isn't found by its id, so the first two
  // checks pass over it, and those for key and name apply.
  faultsIn(attribute, { data }): Record<string, string> {
    const known = data.userAttributes.find(attribute.id)
    // Compares with what is stored, so sending unchanged values along with `isVisible` is fine.
    if (known?.isBuiltIn && settable.some((field) => field !== 'isVisible' && attribute[field] !== known[field])) {
      return { [known.propertyName]: 'Only whether people see this attribute can be changed.' }
    }
    // Rules, files and other programs go by them.
    if (known && (known.propertyName !== attribute.propertyName || known.inputType !== attribute.inputType)) {
      return { propertyName: 'Key and kind of an attribute stay as they are.' }
    }
    // Keys are compared without regard to case: "ShoeSize" is taken once there is "shoeSize". The
    // attribute itself is left out, or it could never be saved again.
    const key = attribute.propertyName.toLowerCase()
    const isTaken = data.userAttributes
      .all()
      .some(({ id, propertyName }) => id !== attribute.id && propertyName.toLowerCase() === key)
    if (!key || isTaken) return { propertyName: 'An attribute needs a key of its own.' }
    return attribute.displayName ? {} : { displayName: 'An attribute needs a name.' }
  },
  // A new one goes to the end: after three of the organisation's own it gets 4. What was sent
  // comes last and replaces these defaults.
  create: (sent, { data }) => ({
    ...newRecord(),
    propertyName: '',
    displayName: '',
    inputType: 'String',
    isVisible: true,
    isRuleEngineCompatible: true,
    isBuiltIn: false,
    order: ownAttributes(data).length + 1,
    ...sent,
  }),
})

export const service = keepingAnOwner(
  defineService({
    collections: { '/customattributes/configuration': attributes },
    operations: {
      ...userGroupOperations,
      'GET /customattributes/configuration': ({ data }) => ({
        systemAttributes: data.userAttributes
          .all()
          .filter(({ isBuiltIn }) => isBuiltIn)
          .map(showAttribute),
        customAttributes: ownAttributes(data).map(showAttribute),
      }),
      'PUT /customattributes/configuration/:id': (call) => {
        // Read before the change, as the body is completed from it.
        const known = call.data.userAttributes.get(call.params.id)
        // Its place among the others stays by itself, and so does all that is built in.
        const kept = pick(known, known.isBuiltIn ? settable : ['order'])
        // What was sent wins over what was kept. For a built-in attribute, { isVisible: false } is
        // thus joined by its other settable values, which then count as unchanged.
        const answer = attributes.operations['PUT /:id']?.(withBody(call, { ...kept, ...call.body<object>() }))
        // Fetches the attribute again to go by its new order. Built-in ones have no place in that
        // sequence.
        if (!known.isBuiltIn) makeRoom(call.data.userAttributes.get(known.id), call.data)
        return answer
      },
      'POST /usergroups/rules/users/search': (call) => {
        insistOnAdministrator(call.me)
        const { rules } = call.body<{ rules: UserGroupRule[] }>()
        // Tries rules on people at locations that the caller administers, and stores nothing.
        const near = call.data.people
          .all()
          .filter(({ homeNetworkId }) => administers(call.me, homeNetworkId, call.data))
        return users.page(call, findFitting(near, rules, call.data))
      },
      'GET /usergroups/:groupId/rules': ({ data, me, params }) => {
        insistOnAdministrator(me)
        return { rules: data.userGroups.get(params.groupId).rules ?? [] }
      },
      'POST /usergroups/:groupId/rules': setRules,
      'PUT /usergroups/:groupId/rules': setRules,
    },
  }),
)

function showAttribute({ isBuiltIn, ...attribute }: UserAttribute): CustomAttributeDefinition {
  return { ...attribute, sourceType: isBuiltIn ? 'System' : 'Custom' }
}

function setRules(call: Call<'/:groupId'>) {
  const { data, params } = call
  const { id, rights = [] } = insistOnGroup(data.userGroups.get(params.groupId), call)
  // Whom they choose may do what the group may.
  insistOnRights(rights, call)
  // Must be read before the rules change. Together with the members afterwards it covers those who
  // leave as well as those who join; the empty change passes the news on for both.
  const before = membersOf(id, data)
  const { rules } = data.userGroups.change(id, { rules: call.body<{ rules: UserGroupRule[] }>().rules })
  for (const person of new Set([...before, ...membersOf(id, data)])) data.people.change(person.id, {})
  return { rules }
}

/** One has moved to its place, and the others close ranks around it. */
function makeRoom({ id, order = 1 }: UserAttribute, data: Data): void {
  // The one that moves is taken out first, so its old place can't count. Of A, B and C, moving C
  // to 1 leaves A and B, and gives C, A, B the orders 1, 2, 3. Places count from 1, and one beyond
  // the end means last: 9 among three becomes 3.
  const others = ownAttributes(data).filter((one) => one.id !== id)
  const all = [...others.slice(0, order - 1).map((one) => one.id), id, ...others.slice(order - 1).map((one) => one.id)]
  all.forEach((one, index) => data.userAttributes.change(one, { order: index + 1 }))
}
