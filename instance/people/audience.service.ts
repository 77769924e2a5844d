import type { Audience as ShownAudience } from '~/data/audiences/audience'
import { BroadcastEnums } from '~/platform/enums/broadcast-enums'
import { withSources } from '../broadcasts/sources'
import { isOfSameAccount } from '../core/accounts'
import { collection } from '../core/collection'
import { Refusal } from '../core/refusal'
import { covers, splitRight } from '../core/rights'
import { defineService, type Call, type Operation } from '../core/service'
import { newRecord } from '../core/table'
import type { Audience } from './audience'
import { audiencesOf } from './targets'

const audiences = collection('audiences', {
  search: ['name', 'description'],
  show: showAudience,
  mayChange: () => true,
  settable: ['name', 'description', 'networkId', 'rules'],
  faultsIn: ({ name, rules }): Record<string, string> => ({
    ...(!name.trim() && { name: 'An audience needs a name.' }),
    ...(namesAudiences(rules) && { rules: 'An audience can’t be made of others.' }),
  }),
  create: (sent) => ({ ...newRecord(), name: '', rules: [], ...sent }),
})

/** People whom owners, and whoever runs all channels, have put together. */
export const service = defineService({
  collections: {
    '/audiences': {
      operations: Object.fromEntries(
        Object.entries(audiences.operations).map(([route, operation]) => [route, onlyForPublishers(operation)]),
      ),
    },
  },
})

function onlyForPublishers(operation: Operation): Operation {
  return (call) => {
    if (!call.me.rights.some((right) => covers(splitRight(right).parts, ['channels', '#']))) throw new Refusal(403)
    return operation(call)
  }
}

function showAudience(audience: Audience, call: Call): ShownAudience {
  const { data } = call
  const { id, name, description, networkId, createdAt, updatedAt } = audience
  const members = data.people
    .all()
    .filter((person) => isOfSameAccount(person, audience) && audiencesOf(person, data).includes(id))
  return {
    id,
    name,
    description,
    networkId,
    rules: [...withSources(audience.rules, call)],
    userCount: members.length,
    createdAt,
    updatedAt,
  }
}

const namesAudiences = (rules: Audience['rules']) =>
  rules.some(({ filters }) =>
    filters.some(({ criterias }) =>
      criterias.some(({ targetType }) => targetType === BroadcastEnums.TargetType.AudienceId),
    ),
  )
