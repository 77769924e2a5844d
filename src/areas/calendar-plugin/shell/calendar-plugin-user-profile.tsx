import { LogOut } from 'lucide-react'
import { useEffect } from 'react'
import { ownProfile } from '~/data/users/own-profile'
import { ProfileButton } from '~/parts/users/profile-button'
import type { ProfileCardProps } from '~/parts/users/profile-card'
import { modalService } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { calendarPluginService } from '../meeting/calendar-plugin-service'

/** Who is signed in beside the calendar, and the way out. */
export function CalendarPluginUserProfile() {
  // Says so when nobody can tell who that is.
  useEffect(() => void ownProfile.getUser(), [])
  return <ProfileButton loadCard={loadCard} />
}

async function loadCard() {
  const { ProfilePanel, ProfileEntry } = await import('~/parts/users/profile-card')
  return function PersonBesideCalendar(panel: ProfileCardProps) {
    return (
      <ProfilePanel {...panel} align="end">
        <ProfileEntry icon={LogOut} onClick={askToLogOut}>
          {t('COMMON.ACTIONS.SIGN_OUT', 'Sign out')}
        </ProfileEntry>
      </ProfilePanel>
    )
  }
}

async function askToLogOut(): Promise<void> {
  const isSure = await modalService.ask({
    component: 'calendarPluginLogoutConfirmation',
    size: 'calendar-plugin-logout-confirmation',
    resolve: {},
  })
  if (isSure) await calendarPluginService.logOut()
}
