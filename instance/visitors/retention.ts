/*
 * Applies the retention policies of accounts to visitors and visits. Each policy names what it is
 * about, an age in days and whether to delete or to mask. Two tests, one for the account and one
 * for the age, are handed on to the function for people or the one for visits. The last run is
 * remembered for each data object.
 */
import { VisitorsEnums } from '~/platform/enums/visitors-enums'
import { accountOf } from '../core/accounts'
import type { Data } from '../core/data'
import type { Stored } from '../core/table'
import { type Visit, visitsIn } from './visit'
import { visitorSettingsOf } from './visitor-settings'

const day = 86_400_000
const lastRuns = new WeakMap<Data, string>()

/** Deletes or masks what is older than an account wants to keep. */
export function forgetOldVisitors(data: Data): void {
  const accounts = data.accounts.all().filter((account) => visitorSettingsOf(account).retentionPolicies?.length)
  // Once a minute is often enough, and at once when somebody has settled something else.
  const run = JSON.stringify([Math.floor(Date.now() / 60_000), accounts.map(({ visitors }) => visitors)])
  // The key holds the minute and the visitor settings, so a call in the same minute does nothing
  // unless these settings have changed.
  if (accounts.length === 0 || lastRuns.get(data) === run) return
  lastRuns.set(data, run)

  // Read once before anything is removed, so a policy that deletes visits doesn't change when
  // somebody was last there.
  const visits = visitsIn(data)
  for (const account of accounts) {
    const isOwn = (one: Stored) => accountOf(one, data).id === account.id
    for (const { type, action, days } of visitorSettingsOf(account).retentionPolicies ?? []) {
      const isOld = (moment: string) => Date.parse(moment) < Date.now() - days * day
      if (type === VisitorsEnums.VisitorRetentionPolicyType.Visitor) forgetPeople(isOwn, isOld, action, visits, data)
      else forgetVisits(isOwn, isOld, action, data)
    }
  }
}

type Test<Value> = (value: Value) => boolean

function forgetPeople(isOwn: Test<Stored>, isOld: Test<string>, action: string, visits: Visit[], data: Data): void {
  const last = new Map<string, string>()
  for (const { endAt, guests } of visits) {
    // Keeps the latest end for each visitor. The times are compared as text, so they have to share
    // one format.
    guests.forEach(({ visitorId }) => last.set(visitorId, [last.get(visitorId) ?? '', endAt].toSorted().at(-1) ?? ''))
  }
  for (const visitor of data.visitors.all().filter(isOwn)) {
    const { id, createdAt, isObfuscated } = visitor
    // Who has no visit is judged by the creation date. A visit still to come keeps somebody.
    if (!isOld(last.get(id) ?? createdAt)) continue
    if (action === 'Delete') data.visitors.remove(id)
    else if (!isObfuscated) data.visitors.change(id, masked)
  }
}

function forgetVisits(isOwn: Test<Stored>, isOld: Test<string>, action: string, data: Data): void {
  for (const { id, endAt, title } of data.visits.all().filter(isOwn)) {
    if (!isOld(endAt)) continue
    if (action === 'Delete') data.visits.remove(id)
    else if (title !== dots) data.visits.change(id, { title: dots, notes: undefined })
  }
}

const dots = '•••••'
const masked = {
  firstName: dots,
  lastName: dots,
  email: undefined,
  customFields: [],
  picture: undefined,
  isObfuscated: true,
}
