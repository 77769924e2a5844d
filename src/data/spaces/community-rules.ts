import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { CommunityPermission, ContentFeedConfiguration } from '~/data/feeds/feed-configuration'
import { isEmpty } from '~/platform/guids'
import { permissionHelper } from '~/platform/permissions/permission-helper'

/** Which spaces somebody may start. */
export interface SpaceRights {
  channels: boolean
  topics: boolean
  communities: boolean
}

/** What the owner of the organisation lets people do with spaces. */
export const communityRules = {
  /** Once it is known, it is there at once, and read again for the next time. */
  async getConfiguration(): Promise<ContentFeedConfiguration> {
    const { accountId } = permissionHelper.getCurrentUser()
    const known = cached?.accountId === accountId ? cached?.configuration : undefined
    const reading = feedConfigurationClient.getConfiguration().map((configuration) => {
      cached = { accountId, configuration }
      return configuration
    })
    if (!known) return reading
    reading.catch(() => {})
    return known
  },

  /** Whether a list names the signed-in person, or one of their groups. */
  checkIfInUsersCollection(users: CommunityPermission['users'] = []): boolean {
    const { id: ownId, memberships = [] } = permissionHelper.getCurrentUser()
    return users.some((entry) => {
      if (entry?.type === 'User') return entry.id === ownId
      return entry?.type === 'UserGroup' && memberships.some(({ Id }) => Id === groupIdOf(entry))
    })
  },

  async canCreateSpaces(): Promise<SpaceRights> {
    const { community } = await communityRules.getConfiguration()
    const isPublisher = isHomePublisher()
    return { channels: isPublisher, topics: isPublisher, communities: isAllowed(community.createPermission) }
  },
  canChangeCommunityPrivacy: async (): Promise<boolean> =>
    isAllowed((await communityRules.getConfiguration()).community.privacyPermission),
  canChangeCommunityMembership: async (): Promise<boolean> =>
    isAllowed((await communityRules.getConfiguration()).community.membershipPermission),
}

let cached: { accountId: unknown; configuration: ContentFeedConfiguration } | undefined

function isAllowed({ minimumRole, users }: CommunityPermission): boolean {
  if (permissionHelper.isAccountOwner()) return true
  if (!minimumRole) return false
  const hasRole = minimumRole === 'None' || (minimumRole === 'Publisher' && isHomePublisher())
  return hasRole || communityRules.checkIfInUsersCollection(users)
}

/** Publishes in their home location, or, without one, where they are now. */
function isHomePublisher(): boolean {
  const { homeNetworkId, networkId } = permissionHelper.getCurrentUser()
  return permissionHelper.isChannelManagerAdmin(isEmpty(homeNetworkId) ? networkId : homeNetworkId)
}

/** Older servers write it with a capital. */
const groupIdOf = (entry: { id?: string; Id?: string }) => entry.id ?? entry.Id
