import { observer } from 'mobx-react-lite'
import { type ComponentType, useEffect, useState } from 'react'
import type { Passport } from '~/data/passports/passport'
import { passportService } from '~/data/passports/passport-service'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { PageSection } from '~/kit/layout/page-parts'
import { wideStack, wrappingRow } from '~/kit/styles/arranging.css'
import { soft } from '~/kit/styles/text.css'
import { createDraft } from '~/parts/editing/draft'
import { DraftSaveBar } from '~/parts/editing/draft-save-bar'
import { form } from '~/parts/editing/editing.css'
import {
  createSignIn,
  findOwnSignIn,
  sayConnected,
  sayNotAuthenticated,
  type SignInEnd,
} from '~/parts/passports/sign-in'
import { describeSignIn, nameOpening } from '~/parts/passports/signing-in'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { editPermission } from './application-permissions'
import { findQuestions } from './passport-access'
import { sayWhatStops } from './passport-usage'

interface Props {
  passport: Passport
  /** Whoever may only use it changes nothing. */
  isReadOnly: boolean
  /** Reads the passport again. */
  refreshPassportAsync(): Promise<void>
}

/** The settings that fit how people sign in to the application; none for a way that nobody knows. */
export function PassportSetting({ passport, ...properties }: Props) {
  const Settings = settings[passport.authenticationType?.toLowerCase() ?? '']
  return Settings ? <Settings passport={passport} {...properties} /> : null
}

/** A passport's name and account, and what can be done about the account. */
const PassportCustomauthSetting = observer(function PassportCustomauthSetting(properties: Props) {
  const { passport, isReadOnly } = properties
  const [draft] = useState(() =>
    createDraft(
      { currentName: passport.name },
      ({ after }) => passportService.updatePassport(passport.id, { name: after.currentName }),
      {
        getSuccess: () => t('PASSPORTS.EDIT.SAVED', 'Your changes have been saved.'),
        failure: t(
          'PASSPORTS.ERRORS.NOT_UPDATED',
          'An error has occurred while updating the passport. Please try again.',
        ),
        readAnswer: ({ name }) => ({ currentName: name }),
      },
    ),
  )
  const { currentName } = draft.model
  // A name that somebody is typing stays.
  useEffect(() => draft.renew({ currentName: passport.name }), [draft, passport.name])
  return (
    <PageSection title={t('PASSPORTS.EDIT.ACCOUNT', 'Account')}>
      <div className={form}>
        <Input
          label={t('COMMON.LABELS.NAME', 'Name')}
          readOnly={isReadOnly}
          value={currentName}
          onChange={({ target }) => change(draft.model, { currentName: target.value })}
        />
      </div>
      <dl>
        <dt className={soft}>{t('PASSPORTS.LABELS.ACCOUNT_ID', 'Account ID')}</dt>
        <dd>
          <bdi>{passport.accountName}</bdi>
        </dd>
      </dl>
      {!isReadOnly && <AccountActions {...properties} />}
      <DraftSaveBar draft={draft} isDisabled={currentName.trim() === ''} />
    </PageSection>
  )
})

/** People sign in to those in the same way, however the application makes sure of them. */
const PassportOauthSetting = PassportCustomauthSetting

const settings: Readonly<Record<string, ComponentType<Props>>> = {
  oauth: PassportOauthSetting,
  customauth: PassportCustomauthSetting,
}

const AccountActions = observer(function AccountActions({ passport, refreshPassportAsync }: Props) {
  const { id, applicationDisplayName: application, isActive, isValidated, status } = passport
  const [signIn] = useState(() => findOwnSignIn(id) ?? createSignIn())
  const [isUpdatingStatus, setIsUpdatingStatus] = useState(false)
  const [isSaving, setIsSaving] = useState(false)

  useEffect(() => signIn.leave, [signIn])
  // Somebody has begun it, here before the page was loaded again, or elsewhere.
  useEffect(() => {
    if (passport.status === 'authenticating' && !findOwnSignIn(id) && !signIn.isUnderWay)
      void signIn.follow(id).then((end) => hear(end, refreshPassportAsync))
  }, [id, refreshPassportAsync, passport, signIn])

  const refreshStatus = async () => {
    setIsUpdatingStatus(true)
    try {
      const checked = await passportService.updateStatus(id)
      if (!checked.isActive)
        notificationHelper.showWarning(
          t(
            'PASSPORTS.STATUS.INACTIVE_HINT',
            'Your account status is inactive. Please remove your account and try to connect again.',
          ),
        )
    } catch {
      notificationHelper.showError(
        t('PASSPORTS.ERRORS.STATUS', 'An error has occurred while updating the status. Please try again.'),
      )
    }
    setIsUpdatingStatus(false)
  }
  const removeAccount = async () => {
    if (!(await confirmRemoval(passport))) return
    setIsSaving(true)
    await revokeAccount(passport)
    await refreshPassportAsync()
    setIsSaving(false)
  }

  if (signIn.isUnderWay) {
    const authenticationMessage = t('PASSPORTS.SIGN_IN.UNDER_WAY', 'Authenticating your account...')
    const cancelConnect = () => void signIn.cancel()
    return (
      <div className={wideStack}>
        <p role="status">
          {authenticationMessage} {describeSignIn(signIn, application)}
        </p>
        <div className={wrappingRow}>
          <Button category={signIn.isBlocked ? 'primary' : 'secondary'} onClick={signIn.openAgain}>
            {nameOpening(signIn)}
          </Button>
          <Button category="blind" loading={signIn.isCanceling} onClick={cancelConnect}>
            {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
          </Button>
        </div>
      </div>
    )
  }
  const connect = () => {
    if (findQuestions(passport).length > 0) void editPermission(passport)
    else void signIn.begin(id).then((end) => hear(end, refreshPassportAsync))
  }
  return (
    <div className={wrappingRow}>
      {!isActive && (
        <Button disabled={isSaving || isUpdatingStatus} onClick={connect}>
          {status === 'invalid'
            ? t('PASSPORTS.SIGN_IN.AGAIN', 'Connect again')
            : t('PASSPORTS.SIGN_IN.CONNECT', 'Connect')}
        </Button>
      )}
      {isValidated && (
        <>
          <Button category="secondary" loading={isUpdatingStatus} onClick={() => void refreshStatus()}>
            {t('PASSPORTS.STATUS.CHECK', 'Check the status')}
          </Button>
          <Button category="blind" loading={isSaving} onClick={() => void removeAccount()}>
            {t('PASSPORTS.ACCOUNT.REMOVE', 'Remove account')}
          </Button>
        </>
      )}
    </div>
  )
})

function hear(end: SignInEnd, refreshPassportAsync: Props['refreshPassportAsync']): void {
  if (end === 'successful') notificationHelper.showSuccess(sayConnected())
  if (end === 'failed') notificationHelper.showError(sayNotAuthenticated())
  // Otherwise nobody knows more than before.
  if (end !== 'unfinished') void refreshPassportAsync()
}

const confirmRemoval = (passport: Passport) =>
  modalService.confirm({
    title: t('PASSPORTS.ACCOUNT.REMOVE_TITLE', 'Remove Account'),
    content: t(
      'PASSPORTS.ACCOUNT.CONFIRM',
      'You are about to remove the account <strong>{{name}}</strong>.{{stops}} Do you wish to proceed?',
      { name: escapeHtml(passport.accountName), stops: sayWhatStops(passport) },
    ),
    confirmLabel: t('PASSPORTS.ACCOUNT.REMOVE', 'Remove account'),
    isDestructive: true,
  })

async function revokeAccount({ id, accountName, applicationDisplayName }: Passport): Promise<void> {
  try {
    await passportService.revokeAuthentication(id, applicationDisplayName)
    notificationHelper.showSuccess(
      t('PASSPORTS.ACCOUNT.REMOVED', 'The account <strong>{{name}}</strong> has been successfully removed.', {
        name: escapeHtml(accountName),
      }),
    )
  } catch {
    // It may be gone, and only its name still there: whoever asked reads the passport again.
    notificationHelper.showError(
      t('PASSPORTS.ERRORS.NOT_REMOVED', 'An error has occurred while removing account. Please try again.'),
    )
  }
}
