import { MailQuestionMark, UserPlus, UserRoundX, UsersRound } from 'lucide-react'
import type { IconShape } from '~/kit/icons/icon'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { userPreferencesService } from '~/platform/storage/user-preferences-service'
import { t } from '~/platform/texts/texts'
import { orderKey, getUsualOrder } from './user-orders'

/** What the side menu leads to besides groups. */
export interface PeopleEntry {
  id: string
  name: string
  icon: IconShape
}

export const everyone = 'all'

export const getPeopleEntries = (): PeopleEntry[] => [
  { id: everyone, name: t('USERS.ENTRIES.EVERYONE', 'Everyone'), icon: UsersRound },
  { id: 'pending', name: t('USERS.ENTRIES.INVITED', 'Invited'), icon: MailQuestionMark },
  { id: 'suspended', name: t('USERS.ENTRIES.SUSPENDED', 'Suspended'), icon: UserRoundX },
  ...(mayAnswerRequests()
    ? [{ id: 'requests', name: t('USERS.ENTRIES.REQUESTS', 'Want to join'), icon: UserPlus }]
    : []),
]

/** Whoever looks after single locations doesn't decide who belongs to the organisation. */
export const mayAnswerRequests = (): boolean =>
  permissionHelper.isAccountOwner() &&
  permissionHelper.isPublicCloud() &&
  !featureService.isFeatureDisabled(PlatformEnums.Features.JoinableAccounts)

/** What leaves the address when people look elsewhere: it says nothing about the next list. */
export const peopleNarrowing = ['search', 'sort', 'statuses', 'roles', 'enrollmentDateRange'] as const

/** Shows an entry or a group from its beginning, at the same location. */
export function showPeople(id: string): void {
  userPreferencesService.setPreference(orderKey, getUsualOrder(id))
  void routerService.changeParameters({
    ugid: id === everyone ? null : id,
    ...Object.fromEntries(peopleNarrowing.map((name) => [name, null])),
  })
}
