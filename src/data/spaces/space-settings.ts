import type { CommunityPermission, ContentFeedChanges, ContentFeedConfiguration } from '~/data/feeds/feed-configuration'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import type { TargetTag } from '~/data/targets/target'
import { userService } from '~/data/users/user-service'
import { byField, byItem, type Change, repeatChange } from '~/platform/changes'
import { UserEngagementEnums } from '~/platform/enums/user-engagement-enums'
import { isDeepEqual } from '~/platform/equality'
import { t } from '~/platform/texts/texts'
import { communityRules } from './community-rules'

type Person = Pick<TargetTag, 'id' | 'name' | 'tagType'>

/** What the owner settles for all communities and posts, as a form has it. */
export interface SpaceSettings {
  /** Who may start communities: everybody from a role upwards, and these people. */
  createRoles: string
  publicUsers: Person[]
  /** Who may open a community to everybody, or close it. */
  privateRoles: string
  privateUsers: Person[]
  /** Who may change how people become members. */
  membershipRoles: string
  membershipUsers: Person[]
  reportOptionWorkflow: string
  reportOptionThreshold: number
  engagementNotificationType: string
  /** "09:00", in the time of whoever gets it. */
  engagementNotificationTime: string
}

export async function readSpaceSettings(): Promise<SpaceSettings> {
  return showSettings(await feedConfigurationClient.getConfiguration())
}

/** What others have changed since the settings were read stays. Answers how they are now. */
export async function saveSpaceSettings(change: Change<SpaceSettings>): Promise<SpaceSettings> {
  const current = await feedConfigurationClient.getConfiguration()
  const people = byItem<Person>(({ id, tagType }) => `${tagType} ${id}`)
  const settings = withoutNeedlessPeople(
    repeatChange(
      await showSettings(current),
      change,
      byField({ publicUsers: people, privateUsers: people, membershipUsers: people }),
    ),
  )
  await feedConfigurationClient.updateConfiguration(writeSettings(settings, current))
  // Whoever asks next shall hear of it.
  communityRules.getConfiguration().catch(() => {})
  return settings
}

const { NewPosts, None } = UserEngagementEnums.EngagementNotificationType

async function showSettings(stored: ContentFeedConfiguration): Promise<SpaceSettings> {
  const { createPermission, privacyPermission, membershipPermission } = stored.community
  const { reportedPost, engagementNotification: { type = '', notificationTime = '' } = {} } = stored
  const [publicUsers = [], privateUsers = [], membershipUsers = []] = await namePeople([
    createPermission.users,
    privacyPermission.users,
    membershipPermission.users,
  ])
  return {
    createRoles: createPermission.minimumRole,
    publicUsers,
    privateRoles: privacyPermission.minimumRole,
    privateUsers,
    membershipRoles: membershipPermission.minimumRole,
    membershipUsers,
    reportOptionWorkflow: reportedPost?.postReportWorkflow ?? 'FlagPost',
    reportOptionThreshold: reportedPost?.postReportThreshold ?? 1,
    engagementNotificationType: type === None ? None : NewPosts,
    engagementNotificationTime: notificationTime || '09:00',
  }
}

function writeSettings(settings: SpaceSettings, current: ContentFeedConfiguration): ContentFeedChanges {
  const notification = {
    type: settings.engagementNotificationType,
    notificationTime: settings.engagementNotificationTime,
  }
  return {
    reportedPost: {
      postReportThreshold: settings.reportOptionThreshold,
      postReportWorkflow: settings.reportOptionWorkflow,
    },
    community: {
      createPermission: writePermission(settings.createRoles, settings.publicUsers),
      privacyPermission: writePermission(settings.privateRoles, settings.privateUsers),
      membershipPermission: writePermission(settings.membershipRoles, settings.membershipUsers),
    },
    ...(!isDeepEqual(notification, current.engagementNotification) && { engagementNotification: notification }),
  }
}

/** Where everybody may, nobody has to be named. */
const withoutNeedlessPeople = (settings: SpaceSettings): SpaceSettings => ({
  ...settings,
  ...(settings.createRoles === 'None' && { publicUsers: [] }),
  ...(settings.privateRoles === 'None' && { privateUsers: [] }),
  ...(settings.membershipRoles === 'None' && { membershipUsers: [] }),
})

const writePermission = (minimumRole: string, people: readonly Person[]): CommunityPermission => ({
  minimumRole,
  users: people.flatMap(({ id, tagType }) => {
    const type = kinds[tagType]
    return type ? [{ id, type }] : []
  }),
})

const kinds: Readonly<Record<string, string>> = { user: 'User', 'user-group': 'UserGroup' }

/** Only ids are stored. Whoever can’t be found any more stands there all the same, to be taken out. */
async function namePeople(lists: readonly CommunityPermission['users'][]): Promise<Person[][]> {
  const entries = lists.flat().filter((entry) => entry !== null)
  const idsOf = (type: string) => [...new Set(entries.flatMap((entry) => (entry.type === type ? [entry.id] : [])))]
  const [users, groups] = await Promise.all([
    readUsers(idsOf('User')),
    Promise.all(idsOf('UserGroup').map((id) => userService.getUserGroup(id).catch(() => null))),
  ])
  const names = new Map([...users, ...groups].flatMap((found) => (found ? [[found.id, found.name]] : [])))
  return lists.map((list) =>
    list.flatMap((entry) => {
      const tagType = entry && Object.keys(kinds).find((kind) => kinds[kind] === entry.type)
      const name = names.get(entry?.id ?? '') ?? t('SPACES.SETTINGS.UNKNOWN', 'Unknown')
      return entry && tagType ? [{ id: entry.id, name, tagType }] : []
    }),
  )
}

const readUsers = async (ids: readonly string[]) =>
  ids.length === 0 ? [] : (await userService.getUsers({ userIds: ids.join(','), limit: ids.length })).items
