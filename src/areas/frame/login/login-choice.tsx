import { Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { EmployeePage } from '~/kit/layout/employee-page'
import { HeroCard } from '~/kit/layout/hero-card'
import { PageColumns } from '~/kit/layout/page-parts'
import { BannerAlert } from '~/kit/media/banner-alert'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { t } from '~/platform/texts/texts'
import { LastLogin } from './last-login'
import * as styles from './login-choice.css'
import type { LoginUser, MobileLoginStore } from './mobile-login-store'
import { getScene } from './organisation'
import { OrganisationForm } from './organisation-form'
import { EditLogins, OtherLogins } from './other-logins'

interface Props {
  store: MobileLoginStore
}

/** Everybody who can go on with a tap, and the ways to add a login. */
export const LoginChoice = observer(function LoginChoice({ store }: Props) {
  useEffect(() => followKeyboard(), [])
  return (
    <div className={`no-content-base ${styles.scrollArea}`}>
      {store.recentUser ? <KnownLogins store={store} user={store.recentUser} /> : <FirstLogin store={store} />}
    </div>
  )
})

const KnownLogins = observer(function KnownLogins({ store, user }: Props & { user: LoginUser }) {
  const [mode, setMode] = useState<'choose' | 'edit' | 'add'>('choose')
  const choose = () => setMode('choose')
  const edit = () => setMode('edit')
  const hasOthers = store.users.length > 1
  return (
    <EmployeePage
      tint={getScene(user).tint}
      title={t('LOGIN.TITLE', 'Who is it today?')}
      lead={t('LOGIN.LEAD', 'You stay signed in until you sign out.')}
    >
      <Problem store={store} />
      {mode === 'edit' ? (
        <EditLogins store={store} onDone={choose} />
      ) : (
        <PageColumns
          side={
            <div className={styles.others}>
              {hasOthers && <OtherLogins store={store} onEdit={edit} />}
              {mode === 'add' ? (
                <OrganisationForm store={store} onCancel={choose} />
              ) : (
                <WaysToAdd store={store} onAddOrganisation={() => setMode('add')} />
              )}
              {!hasOthers && !user.isGuest && (
                <TextButton onClick={edit}>{t('LOGIN.EDIT', 'Remove a person')}</TextButton>
              )}
            </div>
          }
        >
          <LastLogin store={store} user={user} />
        </PageColumns>
      )}
      <DeviceLine store={store} />
    </EmployeePage>
  )
})

/** Nobody has signed in on this phone yet, or somebody new wants to. */
const FirstLogin = observer(function FirstLogin({ store }: Props) {
  return (
    <EmployeePage>
      <div className={styles.welcome}>
        <HeroCard
          imageSrc="images/raz-stock-banner-images/RAZ-Banner-7.png"
          headingTag="h1"
          title={t('LOGIN.FIRST_TITLE', 'Where do you work?')}
          lead={t('LOGIN.FIRST_LEAD', 'Your organization signs you in.')}
        />
      </div>
      <Problem store={store} />
      <OrganisationForm store={store} onCancel={store.areUsersHidden ? store.populateUsers : undefined} />
      <DeviceLine store={store} />
    </EmployeePage>
  )
})

/** The form says itself what is wrong with an address. */
const Problem = observer(function Problem({ store: { error, choice } }: Props) {
  return error && choice !== 'organisation' && <BannerAlert type="negative" message={error.message} />
})

/** What people are asked for when something doesn't work. */
const DeviceLine = ({ store: { deviceInfo } }: Props) => (
  <p className={styles.device}>{[deviceInfo.deviceModel, deviceInfo.version].filter(Boolean).join(' · ')}</p>
)

const WaysToAdd = observer(function WaysToAdd({ store, onAddOrganisation }: Props & { onAddOrganisation(): void }) {
  return (
    <div className={styles.ways}>
      <Button
        category="blind"
        icon={Plus}
        loading={store.isLoading && store.choice === 'person'}
        aria-label={t('LOGIN.ADD_PERSON', 'Add a person')}
        onClick={store.addPerson}
      >
        {t('LOGIN.PERSON', 'Person')}
      </Button>
      <Button
        category="blind"
        icon={Plus}
        aria-label={t('LOGIN.ADD_ORGANISATION', 'Add an organization')}
        onClick={onAddOrganisation}
      >
        {t('LOGIN.ORGANISATION', 'Organization')}
      </Button>
    </div>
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
