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
export interface Visitor
  extends Stored, Pick<ServerVisitor, 'visitorType' | 'customFields' | 'preregistrationStatus' | 'isObfuscated'> {
  firstName: string
  lastName: string
  /** Some have none. */
  email?: string
}

export const visitor = (details: Pick<Visitor, 'firstName' | 'lastName'> & Partial<Visitor>): Visitor => ({
  id: idOf(`visitor ${details.firstName} ${details.lastName}`),
  visitorType: 'guest',
  ...madeDaysAgo(30),
  ...details,
})

type Named = Partial<Pick<Visitor, 'firstName' | 'lastName' | 'email' | 'visitorType'>>

/** Whoever is invited is in the directory from then on. People without an address are known by their names. */
export function visitorLike({ firstName = '', lastName = '', email, visitorType }: Named, data: Data): Visitor {
  const nameOf = (one: Named) => fold(`${one.firstName} ${one.lastName}`)
  const known = data.visitors
    .all()
    .find((one) =>
      email ? fold(one.email ?? '') === fold(email) : !one.email && nameOf(one) === nameOf({ firstName, lastName }),
    )
  return known ?? data.visitors.add({ ...newRecord(), firstName, lastName, email, visitorType: visitorType ?? 'guest' })
}
