import { createNamedRecords } from '~/parts/records/named-records'
import { findPerson, type PickedPerson } from './person-rows'

/** People of whom an address holds only the ids. */
export const knownPeople = createNamedRecords<PickedPerson & { id: string }>((id) =>
  findPerson(id).map((person) => ({ ...person, id })),
)
