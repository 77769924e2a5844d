import type { UserRole } from '~/data/users/user'
import type { WrittenRole } from '~/data/users/written-user'
import { byItem, type Change, repeatChange } from '~/platform/changes'
import { isEmpty } from '~/platform/guids'

interface WithRoles {
  roles: readonly UserRole[]
}

/** The direct roles that somebody, or a group, has now, with one's own changes. What comes with groups stays there. */
export const joinRoles = (current: WithRoles, { before, after }: Change<WithRoles>): WrittenRole[] => [
  ...repeatChange(
    writeRoles(current),
    { before: writeRoles(before), after: writeRoles(after) },
    byItem(({ name, networkId = '' }) => `${name.toLowerCase()}:${networkId}`),
  ),
]

const writeRoles = ({ roles }: WithRoles): WrittenRole[] =>
  roles
    .filter(({ inherited }) => !inherited)
    .map(({ value, networkId }) => ({ name: value, ...(!isEmpty(networkId) && { networkId }) }))
