import type { InvitedVisitor } from '~/data/visitors/visit'
import type { ServerVisitor } from '~/data/visitors/visitor'
import type { Data } from '../core/data'
import { fold } from '../core/fold'
import { idOf } from '../core/ids'
import { newRecord, type Stored } from '../core/table'
import { madeDaysAgo } from '../core/times'

declare module '../core/data' {
  interface Records {
    visitors: Visitor
  }
}

/** Somebody who has visited the organisation, or was asked to. */
export interface Visitor extends Stored, Pick<ServerVisitor, 'visitorType' | 'customFields' | 'isObfuscated'> {
  firstName: string
  lastName: string
  /** Some have none. */
  email?: string
  /** Who has put them into the directory without inviting them. */
  createdByUserId?: string
}

export const visitor = (details: Pick<Visitor, 'firstName' | 'lastName'> & Partial<Visitor>): Visitor => ({
  id: idOf(`visitor ${details.firstName} ${details.lastName}`),
  visitorType: 'guest',
  ...madeDaysAgo(30),
  ...details,
})

/** Whoever is invited is in the directory from then on. People without an address are known by their names. */
export function visitorLike(sent: InvitedVisitor, data: Data, accountId?: string): Visitor {
  const { visitorId, firstName = '', lastName = '', email, visitorType = 'guest' } = sent
  const nameOf = (one: InvitedVisitor) => fold(`${one.firstName} ${one.lastName}`)
  const known =
    data.visitors.find(visitorId) ??
    data.visitors
      .all()
      .filter((one) => one.accountId === accountId)
      .find((one) =>
        email ? fold(one.email ?? '') === fold(email) : !one.email && nameOf(one) === nameOf({ firstName, lastName }),
      )
  return known ?? data.visitors.add({ ...newRecord(), accountId, firstName, lastName, email, visitorType })
}
