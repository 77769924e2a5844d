import { useCurrentStateAndParams } from '@uirouter/react'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { routerService } from '~/platform/router/router'
import { NewUserProfile } from './new-user-profile'
import { UserProfile } from './user-profile'

/** Everybody may see their own page; those of others belong to the section for people. */
export default function BrowseUserProfile() {
  const { id = '' }: { id?: string } = useCurrentStateAndParams().params
  return <Profile key={id} id={id} />
}

function Profile({ id }: { id: string }) {
  const { result: isOpen } = useLoaded(
    () => mayOpen(id),
    (isAllowed) => {
      if (isAllowed === false) void routerService.navigate('browse.home')
    },
  )
  if (!isOpen) return null
  return featureService.isFeatureSupported(PlatformEnums.Features.NewUserProfile) ? (
    <NewUserProfile id={id} />
  ) : (
    <UserProfile id={id} />
  )
}

/** A menu that can't be read keeps nobody away. */
const mayOpen = async (id: string): Promise<boolean> =>
  userProfileHelper.isCurrentUserProfile(id) ||
  sectionMenuHelper.hasAccessToSection(ConsoleEnums.SectionMenu.People).catch(() => true)
