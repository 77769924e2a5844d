import { Bell, CircleUserRound, Settings, UserPlus } from 'lucide-react'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { ownProfile } from '~/data/users/own-profile'
import { getOrganisationName, phonePeople } from '~/data/users/phone-people'
import { profileMenu } from '~/data/users/profile-menu'
import { userProfileSidebarHelper } from '~/data/users/user-profile-sidebar-helper'
import { heading, hint, words } from '~/kit/fields/list-entry.css'
import { Avatar } from '~/kit/media/avatar'
import { cutOff } from '~/kit/styles/text.css'
import { AdminModeEntry, ProfileCard, ProfileEntry, type ProfileCardProps } from '~/parts/users/profile-card'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'

/** What the employee app offers beside the entries that every profile menu has. */
export function EmployeeProfileCard(card: ProfileCardProps) {
  const profile = profileMenu.getProfileHref()
  const notifications = routerService.getHref('browse.notifications')
  return (
    <ProfileCard {...card} align="end" integration={profileMenu.getIntegrationName()}>
      {profile && (
        <ProfileEntry icon={CircleUserRound} href={profile}>
          {t('PROFILE.MENU.EDIT', 'My profile')}
        </ProfileEntry>
      )}
      {notifications && (
        <ProfileEntry icon={Bell} href={notifications}>
          {t('EMPLOYEEAPP.NOTIFICATIONS.TITLE', 'Notifications')}
        </ProfileEntry>
      )}
      <ProfileEntry icon={Settings} onClick={openSettings}>
        {t('PROFILE.SETTINGS.TITLE', 'Settings')}
      </ProfileEntry>
      <AdminModeEntry />
      {mobileAppHelper.isApp() && <PeopleOnThisPhone />}
    </ProfileCard>
  )
}

async function openSettings(): Promise<void> {
  // Whatever start-up couldn't read is asked for again.
  const [user] = await Promise.all([ownProfile.getUser(), userPreferenceHelper.refreshPreferences()])
  // How people leave the settings makes no difference.
  if (user) userProfileSidebarHelper.openSettingsSidebar(user).catch(() => {})
}

function PeopleOnThisPhone() {
  const people = phonePeople.getOthers()
  return (
    <>
      {people.length > 0 && <p className={heading}>{t('LOGIN.ON_THIS_PHONE', 'On this phone')}</p>}
      {people.map((person) => (
        <ProfileEntry key={person.key} onClick={() => phonePeople.switchTo(person)}>
          <Avatar url={person.thumbnail} text={person.name} size={28} isDecorative />
          <span className={words}>
            <span className={cutOff} dir="auto">
              {person.name}
            </span>
            <span className={`${hint} ${cutOff}`}>{getOrganisationName(person)}</span>
          </span>
        </ProfileEntry>
      ))}
      <ProfileEntry icon={UserPlus} onClick={phonePeople.addSomebody}>
        {t('PROFILE.MENU.ADD_LOGIN', 'Add a person')}
      </ProfileEntry>
    </>
  )
}
