import { isDeepEqual } from '~/platform/equality'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { address, withQuery } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { unlessDone } from '~/platform/requests/lost-answers'
import { sendChange } from '~/platform/requests/request-service'
import type { Task } from '~/platform/requests/task'
import { ownProfile } from './own-profile'
import { profileClient } from './profile-client'
import type { User } from './user'
import { announcingUsers } from './user-events'
import { userService } from './user-service'

/** Only what somebody has changed. */
export interface PageEdits {
  displayName?: string
  biography?: string
  /** What the organisation keeps about its people, by the attributes' ids. */
  attributes: ReadonlyMap<string, string[]>
}

/** What people say about themselves on their page, and the picture behind it. */
export const ownPage = {
  /** The server takes the whole page. An administrator may have changed the rest meanwhile, so that is read again first. */
  async save(edits: PageEdits): Promise<User> {
    const saved = await unlessDone(
      profileClient.patchProfileUser(putOn(await profileClient.getMyProfile(), edits)),
      async () => {
        const current = await profileClient.getMyProfile()
        return isDeepEqual(putOn(current, edits), putOn(current)) ? announceUser(current) : undefined
      },
    )
    // Menus show the name too. It has been saved, whether or not they hear of it.
    await ownProfile.refresh().catch(() => {})
    return saved
  },

  /** Takes a picture from a workspace. */
  saveCover: (url: string): Task<unknown> =>
    sendChange({ url: ownCover(), method: 'PUT', data: { url } }).map(announceCover),
  removeCover: (): Task<unknown> => sendChange({ url: ownCover(), method: 'DELETE' }).map(announceCover),
}

const putOn = (
  { displayName, biography, customAttributes }: User,
  { attributes, ...edits }: Partial<PageEdits> = {},
) => ({
  displayName,
  biography,
  ...edits,
  customAttributes: customAttributes.map((attribute) => ({
    ...attribute,
    values: attributes?.get(attribute.id) ?? attribute.values,
  })),
})

const announceUser = (me: User): User => announcingUsers(ConsoleEventEnums.Users.UserUpdate, me)(me)

const ownCover = () => address`${configurationService.getUserBaseUrl()}/profiles/me/coverphoto`

/** When somebody has changed their cover on this page, in milliseconds. */
const coverChanges = new Map<string, number>()

function announceCover(): void {
  const id = permissionHelper.getCurrentUserId() ?? ''
  coverChanges.set(id, Date.now())
  announcingUsers(ConsoleEventEnums.Users.UserUpdate, { id })(undefined)
}

/** A new cover may lie at the old one's address, where browsers would show what they know. Rejects for those without one. */
export const readCoverPhoto = (userId: string, width: number, height: number): Task<string> =>
  userService.getCoverPhoto(userId, width, height).map((url) => {
    const changedAt = coverChanges.get(userId)
    return changedAt ? withQuery(url, `timestamp=${changedAt}`) : url
  })
