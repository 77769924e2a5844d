import { bareCriterion } from '~/data/targets/rule-converter'
import type { RuleFilter, TargetRule } from '~/data/targets/target-rules'
import { userCustomRuleHelper } from '~/data/targets/user-custom-rule-helper'
import { byField, byItem, type Change, findChangedFields, type Join, repeatChange } from '~/platform/changes'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import type { Criteria } from '~/platform/requests/criteria'
import { type ListPage, readPage } from '~/platform/requests/list-page'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { sendChange, sendHttpRequest } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import type { Audience } from './audience'

/** What people settle about an audience. */
export interface WrittenAudience {
  name: string
  description: string
  /** Null for everywhere. */
  networkId: string | null
  rules: TargetRule[]
}

/** For owners, and for whoever runs all channels. */
export const audienceClient = {
  getAudiences: (criteria?: Criteria): Task<ListPage<Audience>> =>
    readPage(address`${base()}/audiences`, criteria, mapAudience),

  getAudience: (id: string): Task<Audience> =>
    sendHttpRequest<Audience>({ url: address`${base()}/audiences/${id}` }).map(mapAudience),

  /** For one opening of the form. A second one of the same name would only confuse people. */
  createAudienceOnce: () =>
    createOnce(
      (audience: WrittenAudience) =>
        sendChange<Audience>({
          url: address`${base()}/audiences`,
          method: 'POST',
          data: { ...audience, rules: withoutRecords(audience.rules) },
        }).map(mapAudience),
      async ({ name }, isNew) => {
        const { items } = await audienceClient.getAudiences({ limit: 50, sortBy: '-createdAt' })
        return items.find((audience) => audience.name === name && isNew(audience))
      },
      ({ id }, change) => audienceClient.changeAudience(id, change),
    ),

  /** Puts the change on the audience as it is now: what others have changed meanwhile stays, also in its rules. */
  async changeAudience(id: string, change: Change<WrittenAudience>): Promise<Audience> {
    const current = writtenIn(await audienceClient.getAudience(id))
    const { rules, ...changes } = findChangedFields(
      current,
      repeatChange(current, change, byField({ rules: ruleByRule })),
    )
    return sendChange<Audience>({
      url: address`${base()}/audiences/${id}`,
      method: 'PATCH',
      data: { ...changes, ...(rules && { rules: withoutRecords(rules) }) },
    }).map(mapAudience)
  },

  deleteAudience: (id: string): Task<unknown> =>
    deleteOnce(sendChange({ url: address`${base()}/audiences/${id}`, method: 'DELETE' }), () =>
      audienceClient.getAudience(id),
    ),
}

export const writtenIn = ({ name, description = '', networkId, rules }: Audience): WrittenAudience => ({
  name,
  description,
  networkId: networkId ?? null,
  rules,
})

const base = configurationService.getAudienceUrl

const mapAudience = (sent: Audience): Audience => ({ ...sent, name: sent.name ?? '', rules: sent.rules ?? [] })

/** The server knows them. */
const withoutRecords = (rules: readonly TargetRule[]): TargetRule[] =>
  rules.map(({ filters }) => ({
    filters: filters.map(({ operator, criterias }) => ({ operator, criterias: criterias.map(bareCriterion) })),
  }))

/** Two people may each add a rule. What a screen lists as one rule is one of the filters. */
const ruleByRule: Join<readonly TargetRule[]> = (sides, onClash) => {
  const { convertLabelsToRules, convertRulesToLabels } = userCustomRuleHelper
  const filtersOf = (rules: readonly TargetRule[] | undefined) => rules?.flatMap(({ filters }) => filters)
  const filters = byItem<RuleFilter>(keyOfFilter)(
    { theirs: filtersOf(sides.theirs), before: filtersOf(sides.before), mine: filtersOf(sides.mine) },
    onClash,
  )
  return convertLabelsToRules(convertRulesToLabels([{ filters: [...(filters ?? [])] }]))
}

const keyOfFilter = ({ operator, criterias }: RuleFilter) =>
  [operator, ...criterias.map((one) => `${one.operator} ${one.targetType} ${one.value}`)].join()
