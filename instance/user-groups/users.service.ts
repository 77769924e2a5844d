import type { CustomAttributeDefinition, UserGroupRule } from '~/data/users/user-attribute'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { collection } from '../core/collection'
import { Refusal } from '../core/refusal'
import { hasRight } from '../core/rights'
import { defineService, withBody, type Call } from '../core/service'
import { newRecord, pick } from '../core/table'
import type { Person } from '../core/person'
import type { UserAttribute } from './user-attribute'
import { users } from '../people/users'
import { userGroups } from './user-groups'

const mayChange = (_: unknown, { me }: Call) => hasRight(me, 'users.rw')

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
  faultsIn(attribute, { data }): Record<string, string> {
    const known = data.userAttributes.find(attribute.id)
    if (known?.isBuiltIn && settable.some((field) => field !== 'isVisible' && attribute[field] !== known[field])) {
      return { [known.propertyName]: 'Only whether people see this attribute can be changed.' }
    }
    return attribute.displayName ? {} : { displayName: 'An attribute needs a name.' }
  },
  create: (sent) => ({
    ...newRecord(),
    propertyName: '',
    displayName: '',
    inputType: 'String',
    isBuiltIn: false,
    ...sent,
  }),
})

export const service = defineService({
  collections: { '/customattributes/configuration': attributes, '/usergroups': userGroups },
  operations: {
    'GET /customattributes/configuration': ({ data }) => {
      const all = data.userAttributes.all()
      return {
        systemAttributes: all.filter(({ isBuiltIn }) => isBuiltIn).map(showAttribute),
        customAttributes: all.filter(({ isBuiltIn }) => !isBuiltIn).map(showAttribute),
      }
    },
    'PUT /customattributes/configuration/:id': (call) => {
      const known = call.data.userAttributes.get(call.params.id)
      // Its place among the others stays by itself, and so does all that is built in.
      const kept = pick(known, known.isBuiltIn ? settable : ['order'])
      return attributes.operations['PUT /:id']?.(withBody(call, { ...kept, ...call.body<object>() }))
    },
    'POST /usergroups/rules/users/search': (call) => {
      const { rules } = call.body<{ rules: UserGroupRule[] }>()
      return users.page(
        call,
        call.data.people.all().filter((person) => rules.every((rule) => fits(person, rule))),
      )
    },
    'GET /usergroups/:groupId/rules': ({ data, params }) => ({
      rules: data.userGroups.get(params.groupId).rules ?? [],
    }),
    'POST /usergroups/:groupId/rules': setRules,
    'PUT /usergroups/:groupId/rules': setRules,
  },
})

function showAttribute({ isBuiltIn, ...attribute }: UserAttribute): CustomAttributeDefinition {
  return { ...attribute, sourceType: isBuiltIn ? 'System' : 'Custom' }
}

function setRules(call: Call<'/:groupId'>) {
  if (!mayChange(undefined, call)) throw new Refusal(403)
  const { rules } = call.body<{ rules: UserGroupRule[] }>()
  return { rules: call.data.userGroups.change(call.params.groupId, { rules }).rules }
}

function fits(person: Person, { property, operator, values }: UserGroupRule): boolean {
  const { Equal, NotEqual, Contain, NotContain } = RAZEnums.UserAttributeRuleOperator
  const own = [Reflect.get(person, property) ?? []].flat().map((value) => String(value).toLowerCase())
  const wanted = values.map((value) => value.toLowerCase())
  const isEqual = wanted.some((value) => own.includes(value))
  const isContained = wanted.some((value) => own.some((text) => text.includes(value)))
  if (operator === Equal) return isEqual
  if (operator === NotEqual) return !isEqual
  if (operator === Contain) return isContained
  if (operator === NotContain) return !isContained
  return own.some((text) => wanted.some((pattern) => new RegExp(pattern, 'i').test(text)))
}
