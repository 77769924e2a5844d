import { attendanceClient } from '~/data/reservations/people/attendance-client'
import { userService } from '~/data/users/user-service'
import type { User } from '~/data/users/user'
import type { SuggestionRow } from '~/kit/fields/suggestions'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { criteriaHelper } from '~/platform/requests/criteria'
import type { Task } from '~/platform/requests/task'
import { byName } from '~/platform/texts/order'

/** Somebody who could come. */
export interface AttendeeSuggestion extends SuggestionRow {
  id: string
  name: string
  email?: string
  /** "Visitor" for visitors. */
  type?: string
  firstName?: string
  lastName?: string
  user?: User
  iconModel: { name: string; thumbnail?: string | null }
}

/** Colleagues with an e-mail address. */
export const findColleagues = (keywords: string): Task<AttendeeSuggestion[]> =>
  userService
    .getUserDirectories(
      criteriaHelper.createCriteria({
        maxResults: 10,
        sortBy: 'name',
        ...(keywords && { keywords }),
        filters: { includesourceobject: 'true', type: RAZEnums.UserDirectoryType.User, requiresemail: 'true' },
      }),
    )
    .map(({ items }) =>
      items
        .flatMap(({ id, name, user }) =>
          user
            ? { id, name, email: user.email, user, iconModel: { name, thumbnail: userService.getUserAvatar(id) } }
            : [],
        )
        .toSorted(byName),
    )

/** Colleagues, and visitors who have come before. */
export const findColleaguesAndVisitors = (
  keywords: string,
  isHostPrivacyEnabled: boolean,
): Task<AttendeeSuggestion[]> =>
  attendanceClient.getAttendees(keywords, isHostPrivacyEnabled).map(({ items }) =>
    items
      .map(({ avatar, fullName = '', name = fullName, ...person }) => ({
        ...person,
        name,
        iconModel: { name, thumbnail: avatar?.url },
      }))
      .toSorted(byName),
  )
