import { t } from '~/platform/texts/texts'
import type { Community, CommunityPerson } from './community'

export type CommunityRole = 'Owner' | 'Moderator' | 'Member'

type Roles = Pick<Community, 'owners' | 'moderators'>

export function roleOf({ owners = [], moderators = [] }: Roles, personId: string): CommunityRole {
  if (owners.some(({ id }) => id === personId)) return 'Owner'
  return moderators.some(({ id }) => id === personId) ? 'Moderator' : 'Member'
}

/** A community always has somebody who runs it. */
export const isLastOwner = ({ owners = [] }: Roles, personId: string): boolean =>
  owners.length === 1 && owners[0]?.id === personId

/** Why the last owner stays: said beside what would change that. */
export const getNeedsOwner = (): string =>
  t('EMPLOYEEAPP.COMMUNITY.ERRORS.LAST_OWNER', 'A community needs somebody who runs it.')

/** Who has which role once somebody gets another. */
export function withRole({ owners = [], moderators = [] }: Roles, person: CommunityPerson, role: CommunityRole) {
  const others = (people: readonly CommunityPerson[]) => people.filter(({ id }) => id !== person.id)
  return {
    owners: role === 'Owner' ? [...others(owners), person] : others(owners),
    moderators: role === 'Moderator' ? [...others(moderators), person] : others(moderators),
  }
}
