import { resourceTagType } from '~/data/publishing/labels'
import type { Permission } from '~/data/users/permission'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Fact, Facts } from '~/kit/layout/card'
import { useLoaded } from '~/kit/layout/use-loaded'
import { NameGroup } from '~/kit/lists/items/name-group'
import { findHolders, nameHolder, type Role, roles } from '~/parts/channels/rights/permission-list'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { ListPage } from '~/platform/requests/list-page'
import { isForbidden } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { openProfile } from '../parts/profile-kind'

interface Props {
  /** The permissions of the channel or the group. */
  read: () => PromiseLike<ListPage<Permission>>
}

/** Who may work on a channel or a group, so that others know whom to ask. */
export function ProfileRights({ read }: Props) {
  const { result, hasFailed, failure, reload } = useLoaded(read)
  if (isForbidden(failure)) return null
  if (hasFailed)
    return (
      <LoadFailure
        text={t('PROFILES.ERRORS.RIGHTS', 'The people who look after it didn’t load.')}
        onTryAgain={reload}
      />
    )
  const publishers = result && listNames(result.items, roles.publisher)
  const editors = result && listNames(result.items, roles.editor)
  return (
    <Facts inColumns>
      {publishers?.length !== 0 && (
        <Holders role={t('PROFILES.CHANNEL.PUBLISHERS', 'Publishers:')} people={publishers} />
      )}
      {editors && editors.length > 0 && <Holders role={t('PROFILES.CHANNEL.EDITORS', 'Editors:')} people={editors} />}
    </Facts>
  )
}

const Holders = ({ role, people }: { role: string; people: ReturnType<typeof listNames> | undefined }) => (
  <Fact name={role} isWide>
    {people ? <NameGroup title={role} items={people} /> : <SkeletonText width="8em" />}
  </Fact>
)

/** Those who were chosen for it come before those who look after much else. */
const listNames = (permissions: readonly Permission[], role: Role) =>
  findHolders(permissions, { ...role, gathersInherited: false })
    .map(({ permission }) => permission)
    .toSorted((one, other) => distanceOf(one) - distanceOf(other))
    .map((permission) => {
      const [id, name] = [String(permission.entitledToId), nameHolder(permission)]
      const kind = resourceTagType(permission.entitledTo) === 'user' ? 'user' : 'usergroup'
      return { name, ...(id !== everybody && { onClick: () => openProfile(kind, { id, name }) }) }
    })

/** From the channel itself, over its groups and its location, up to the account. */
function distanceOf({ readOnly, origin }: Permission): number {
  if (!readOnly) return 0
  const place = ['channelgroup', 'network'].indexOf(origin?.scope?.toLowerCase() ?? '')
  return place < 0 ? 3 : place + 1
}

const everybody = '-1'
