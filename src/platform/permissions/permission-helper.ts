import { isEmpty, isGuid } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import { authorizationService, type CurrentUser } from '~/platform/session/authorization-service'
import { extractAccountSegment, validateSinglePermission } from './permission-match'

type Permissions = readonly string[]
type Id = string | number

/**
 * What the signed-in person may do, so that screens offer nothing that the server would refuse. Tests without an id ask
 * "any at all?". Most also take somebody else's permissions; account and location remain those of the signed-in person.
 */
export const permissionHelper = {
  getCurrentUser: (): Partial<CurrentUser> => authorizationService.getCurrentUser() ?? {},
  getCurrentUserId: (): string | undefined => permissionHelper.getCurrentUser().id,

  /** Whether one of the permissions covers the needed one. Answers are kept for as long as the list is. */
  validatePermissions(permissions: Permissions | undefined, required: string, isLocationRequired = false): boolean {
    if (!permissions) return false
    const answers = answersOf(permissions)
    const question = `${required} ${isLocationRequired}`
    const answer =
      answers.get(question) ??
      permissions.some((permission) => validateSinglePermission(permission, required, { isLocationRequired }))
    answers.set(question, answer)
    return answer
  },

  isPortalAdmin: (permissions = own()): boolean => permissions.includes('#.#'),

  /** Administers several accounts. */
  isAccountsAdmin(permissions?: Permissions): boolean {
    const { roles = [] } = permissionHelper.getCurrentUser()
    if (!permissions && roles.some((role) => role.toLowerCase() === 'accountadmin')) return true
    const list = permissions ?? own()
    return list.includes('#.#') || list.filter((one) => one === `${extractAccountSegment(one)}.#`).length > 1
  },

  isAccountOwner: (permissions?: Permissions): boolean => may(`${account()}.#`, permissions),

  /** Administers a location; the current one when none is given. */
  isNetworkAdmin: (locationId?: Id, permissions?: Permissions): boolean =>
    may(`${account()}.networks.${locationId || currentLocation()}.#`, permissions),
  isLocationAdmin: (locationId?: Id): boolean => permissionHelper.isNetworkAdmin(locationId),

  /** Has every right on a location's channels; on the current one's when none is given. */
  isChannelManagerAdmin: (locationId?: Id, permissions?: Permissions): boolean =>
    may(`${locationPrefix(locationId)}.channels.#`, permissions),
  isContentAdmin: (): boolean => permissionHelper.isChannelManagerAdmin(),

  canCreateChannels: (locationId?: Id): boolean =>
    ['channel.create', 'group.*.rwd'].some((right) =>
      permissionHelper.validatePermissions(own(), `${locationPrefix(locationId)}.channels.${right}`, true),
    ),

  hasLibraryAccess: (id?: Id, permissions?: Permissions): boolean => mayOn('libraries.library', id, 'r', permissions),
  isLibraryEditor: (id?: Id, permissions?: Permissions): boolean => mayOn('libraries.library', id, 'rw', permissions),

  isChannelGroupPublisher: (id?: Id, permissions?: Permissions): boolean =>
    mayOn('channels.group', id, 'rwd', permissions),
  isChannelPublisher: (id?: Id, permissions?: Permissions): boolean =>
    (!id && permissionHelper.isChannelGroupPublisher(undefined, permissions)) ||
    mayOn('channels.channel', id, 'rwd', permissions),
  isChannelEditor: (id?: Id, permissions?: Permissions): boolean =>
    permissionHelper.isChannelPublisher(id, permissions) || mayOn('channels.channel', id, 'rw', permissions),
  isScheduleManager: (channelId?: Id): boolean => permissionHelper.isChannelEditor(channelId),
  isContentManager: (channelId?: Id): boolean => permissionHelper.isChannelEditor(channelId),

  /** Also counts who publishes one of the channel's groups. */
  isChannelPublisherFromChannel: (channel: Partial<LocatedChannel> | null | undefined): boolean =>
    hasGroups(channel) &&
    (mayOnThis('channels.channel', channel, 'rwd') ||
      channel.channelGroups.some(({ id }) => mayOnThis('channels.group', { ...channel, id }, 'rwd'))),
  isChannelEditorFromChannel: (channel: Partial<LocatedChannel> | null | undefined): boolean =>
    hasGroups(channel) &&
    (mayOnThis('channels.channel', channel, 'rw') || permissionHelper.isChannelPublisherFromChannel(channel)),
  isChannelGroupPublisherFromGroup: (group: Located): boolean => mayOnThis('channels.group', group, 'rwd'),

  isTopicPublisher: (id?: Id, permissions?: Permissions): boolean => mayOn('feeds.topic', id, 'rwd', permissions),
  isTopicEditor: (id?: Id, permissions?: Permissions): boolean => mayOn('feeds.topic', id, 'rw', permissions),
  isCommunityOwner: (id?: Id, permissions?: Permissions): boolean => mayOn('feeds.community', id, 'rwd', permissions),
  isCommunityModerator: (id?: Id, permissions?: Permissions): boolean =>
    mayOn('feeds.community', id, 'rw', permissions),
  isBroadcastAdmin: (id?: Id, permissions?: Permissions): boolean =>
    mayOn('broadcasts.broadcast', id, 'rwd', permissions),
  isBroadcastEditor: (id?: Id, permissions?: Permissions): boolean =>
    mayOn('broadcasts.broadcast', id, 'rw', permissions),

  /** Has no role and no right on any item, wherever, and so nothing to do in the console. */
  isBasicUser: (): boolean =>
    ![
      permissionHelper.isAccountsAdmin(),
      permissionHelper.isNetworkAdmin('*'),
      permissionHelper.isChannelManagerAdmin('*'),
      permissionHelper.canCreateChannels('*'),
      permissionHelper.hasLibraryAccess(),
      permissionHelper.isChannelEditor(),
      permissionHelper.isTopicEditor(),
      permissionHelper.isCommunityModerator(),
      permissionHelper.isBroadcastEditor(),
    ].includes(true),

  /** What to call somebody with these permissions, wherever they look after something. */
  getUserRole(theirs?: Permissions): string {
    const permissions = theirs?.map((one) => one.replace(/^[^.#*]+/, String(account())))
    const location = theirs && '*'
    const isLocationAdmin = permissionHelper.isNetworkAdmin(location, permissions)
    const isContentAdmin = permissionHelper.isChannelManagerAdmin(location, permissions)
    const isPublisher = isContentAdmin || permissionHelper.isChannelPublisher(undefined, permissions)

    if (permissionHelper.isPortalAdmin(permissions)) return t('USERS.ROLES.PORTAL_ADMIN', 'Portal Admin')
    if (permissionHelper.isAccountsAdmin(permissions)) return t('USERS.ROLES.ACCOUNT_ADMIN', 'Account Admin')
    if (permissionHelper.isAccountOwner(permissions)) return t('USERS.ROLES.ACCOUNT_OWNER', 'Account Owner')
    if (isLocationAdmin) {
      return isPublisher
        ? t('USERS.ROLES.LOCATION_ADMIN_AND_PUBLISHER', 'Location Admin & Publisher')
        : t('USERS.ROLES.LOCATION_ADMIN', 'Location Admin')
    }
    if (isPublisher) return t('USERS.ROLES.PUBLISHER', 'Publisher')
    if (permissionHelper.isChannelEditor(undefined, permissions)) return t('USERS.ROLES.EDITOR', 'Editor')
    if (permissionHelper.isLibraryEditor(undefined, permissions)) return t('USERS.ROLES.AUTHOR', 'Author')
    return t('USERS.ROLES.USER', 'User')
  },

  /** The employee app's posts and feeds. The account's theme says what people can use there; until it has come, all. */
  canAccessEaCommunications: (): boolean => hasSection('channels'),
  canAccessEaReservations: (): boolean => hasSection('reservations'),
  canAccessEaVisitors: (): boolean => hasSection('visitors'),

  /** People of an organisation that runs its own server have no id in the public cloud. */
  isPublicCloud(): boolean {
    const { cloudUserId = '' } = permissionHelper.getCurrentUser()
    return isGuid(cloudUserId, false) && !isEmpty(cloudUserId)
  },

  /** Reads the rights that an item carries: "r", "rw" or "rwd". */
  canWrite: (rights: string | null | undefined): boolean => Boolean(rights?.includes('w')),
  canDelete: (rights: string | null | undefined): boolean => Boolean(rights?.includes('d')),
}

type SectionTest = (section: 'channels' | 'reservations' | 'visitors') => boolean
let hasSection: SectionTest = () => true

/** Called once by start-up, since the organisation's data knows what is switched on. */
export function connectSections(test: SectionTest): void {
  hasSection = test
}

interface Located {
  id: Id
  /** The location that it belongs to. */
  networkId?: Id
}

interface LocatedChannel extends Located {
  channelGroups: { id: Id }[]
}

const hasGroups = (channel: Partial<LocatedChannel> | null | undefined): channel is LocatedChannel =>
  Boolean(channel?.id && channel.channelGroups)

/** Lists that nobody uses any more, such as those of an earlier token, take their answers with them. */
const answers = new WeakMap<Permissions, Map<string, boolean>>()

function answersOf(permissions: Permissions): Map<string, boolean> {
  const known = answers.get(permissions) ?? new Map<string, boolean>()
  answers.set(permissions, known)
  return known
}

const own = (): Permissions => permissionHelper.getCurrentUser().permissions ?? nothing
const nothing: Permissions = []
const account = () => permissionHelper.getCurrentUser().accountId ?? ''
const currentLocation = () => permissionHelper.getCurrentUser().networkId ?? ''
const locationPrefix = (locationId?: Id) => `${account()}.network.${locationId || currentLocation()}`

const may = (required: string, permissions: Permissions = own()) =>
  permissionHelper.validatePermissions(permissions, required)

const mayOn = (kind: string, id: Id | undefined, rights: string, permissions?: Permissions) =>
  may(`${account()}.${kind}.${id || '*'}.${rights}`, permissions)

/** Rights on everything in one location end there. */
const mayOnThis = (kind: string, { id, networkId }: Located, rights: string) =>
  may(`${networkId ? locationPrefix(networkId) : account()}.${kind}.${id}.${rights}`)
