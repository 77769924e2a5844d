import { IdCard, KeyRound, Settings, ShieldCheck, UserPlus } from 'lucide-react'
import { ScreenView } from '~/kit/layout/screen-view'
import { SettingsPage } from '~/parts/editing/settings-page'
import { getListHref } from '~/parts/records/use-list-query'
import { UserSettingsEnums } from '~/platform/enums/user-settings-enums'
import { t } from '~/platform/texts/texts'
import { mayChooseSignInMethods } from './sign-in-methods/may-choose-methods'

const { General, UserProfile, SignInSettings, AccountAuthentication, UserProvisioning } = UserSettingsEnums.Tabs

/** What owners settle for all people: what is kept about them, how they come in, and how they sign in. */
export default function UserSettings() {
  return (
    <SettingsPage
      title={t('USERS.SETTINGS.TITLE', 'User settings')}
      backHref={getListHref('users.userlibrary')}
      sections={[
        { state: General.Sref, label: t('COMMON.LABELS.GENERAL', 'General'), icon: Settings },
        { state: UserProfile.Sref, label: t('USERS.SETTINGS.PROFILE', 'User Profile'), icon: IdCard },
        ...(mayChooseSignInMethods()
          ? [
              {
                state: SignInSettings.Sref,
                label: t('USERS.SETTINGS.SIGN_IN', 'Sign in Settings'),
                icon: KeyRound,
              },
            ]
          : []),
        {
          state: AccountAuthentication.Sref,
          label: t('USERS.SETTINGS.AUTHENTICATION', 'Account Authentication'),
          icon: ShieldCheck,
        },
        {
          state: UserProvisioning.Sref,
          label: t('USERS.SETTINGS.PROVISIONING', 'User Provisioning'),
          icon: UserPlus,
        },
      ]}
    >
      <ScreenView />
    </SettingsPage>
  )
}
