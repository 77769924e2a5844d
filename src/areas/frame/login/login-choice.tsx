import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { EmployeePage } from '~/kit/layout/employee-page'
import { BannerAlert } from '~/kit/media/banner-alert'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { t } from '~/platform/texts/texts'
import { LastLogin } from './last-login'
import * as styles from './login-choice.css'
import type { MobileLoginStore } from './mobile-login-store'
import { getScene } from './organisation'
import { OrganisationForm } from './organisation-form'
import { EditLogins, OtherLogins } from './other-logins'

/** Everybody who can go on with a tap, and the ways to add a login. */
export const LoginChoice = observer(function LoginChoice({ store }: { store: MobileLoginStore }) {
  const [mode, setMode] = useState<'choose' | 'edit' | 'add'>('choose')
  useEffect(() => followKeyboard(), [])
  const { users, recentUser, choice, error, isLoading } = store
  const { deviceModel, version } = store.deviceInfo
  const hasList = recentUser !== undefined || store.areUsersHidden
  const showList = () => {
    setMode('choose')
    store.populateUsers()
  }

  return (
    <main className={`no-content-base ${styles.scrollArea}`}>
      <EmployeePage
        tint={recentUser && getScene(recentUser).tint}
        title={recentUser ? t('LOGIN.TITLE', 'Who is it today?') : t('LOGIN.FIRST_TITLE', 'Where do you work?')}
        lead={
          recentUser
            ? t('LOGIN.LEAD', 'Each login stays until you sign out.')
            : t('LOGIN.FIRST_LEAD', 'You sign in on your organisation’s own page.')
        }
      >
        {error && choice !== 'organisation' && <BannerAlert type="negative" message={error.message} />}
        {recentUser && mode === 'edit' && <EditLogins store={store} onDone={() => setMode('choose')} />}
        {recentUser && mode !== 'edit' && (
          <>
            <LastLogin user={recentUser} store={store} />
            {users.length > 1 && <OtherLogins store={store} onEdit={() => setMode('edit')} />}
          </>
        )}
        {mode === 'add' || !recentUser ? (
          <OrganisationForm store={store} onCancel={hasList ? showList : undefined} />
        ) : (
          <div className={styles.ways}>
            <Button
              category="blind"
              icon={Plus}
              loading={isLoading && choice === 'person'}
              aria-label={t('LOGIN.ADD_PERSON', 'Add a person')}
              onClick={store.addPerson}
            >
              {t('LOGIN.PERSON', 'Person')}
            </Button>
            <Button
              category="blind"
              icon={Plus}
              aria-label={t('LOGIN.ADD_ORGANISATION', 'Add an organisation')}
              onClick={() => setMode('add')}
            >
              {t('LOGIN.ORGANISATION', 'Organisation')}
            </Button>
          </div>
        )}
        <p className={styles.device}>{[deviceModel, version].filter(Boolean).join(' · ')}</p>
      </EmployeePage>
    </main>
  )
})

function followKeyboard(): () => void {
  mobileAppHelper.subscribeKeyboardDisplayChanged(onKeyboardDisplayChanged)
  return () => mobileAppHelper.unsubscribeKeyboardDisplayChanged(onKeyboardDisplayChanged)
}

/** Moves the form above the keyboard while that is shown. */
function onKeyboardDisplayChanged(isKeyboardShown: boolean): void {
  if (isKeyboardShown) document.getElementById('ov-custom-domain-container')?.scrollIntoView()
  else document.querySelector('.no-content-base')?.scrollTo(0, 0)
}
