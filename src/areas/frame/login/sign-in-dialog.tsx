/*
 * Asks for a new login in a dialog and carries on with it while the page below stays as it is. In
 * a browser the login comes from a separate window through `receiveLogin`; in the app
 * `signInOnPhone` answers with it directly. Both ways end in `goOn`, which closes the dialog with
 * `true` on success and otherwise shows the problem and leaves it open for another try.
 */
import { useEffect, useEffectEvent, useState } from 'react'
import { ownProfile } from '~/data/users/own-profile'
import { Button } from '~/kit/buttons/button'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { generateGuid } from '~/platform/guids'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { authorizationService } from '~/platform/session/authorization-service'
import type { LoginDetails } from '~/platform/session/login-record'
import { continueWith, openSignInWindow, receiveLogin } from '~/platform/session/sign-in-beside'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { signInOnPhone } from './stored-logins'

/** Lets somebody whose session has ended sign in beside what they haven't saved. */
export default function SignInDialog({ close, dismiss }: DialogProps<'signInModal'>) {
  // The function is passed uncalled, so React runs it once and the id stays the same for every
  // render. The window and the listener below find each other by it.
  const [page] = useState(generateGuid)
  const [isBusy, setIsBusy] = useState(false)
  const [problem, setProblem] = useState('')

  // An empty string from `tryToGoOn` means success. It also clears the message of an earlier try.
  const goOn = async (login: LoginDetails) => {
    setIsBusy(true)
    const problem = await tryToGoOn(login)
    setIsBusy(false)
    setProblem(problem)
    if (!problem) close(true)
  }
  // Lets the listener call the `goOn` of the latest render without having to subscribe again each
  // time.
  const hear = useEffectEvent(goOn)
  // What `receiveLogin` returns goes to React as the cleanup of this effect.
  useEffect(() => receiveLogin(page, (login) => void hear(login)), [page])

  const signIn = async () => {
    setProblem('')
    if (!mobileAppHelper.isApp()) {
      // A falsy answer means that no window came up. Otherwise there is nothing to wait for here:
      // the login arrives at the listener, and the button stays usable meanwhile.
      if (!openSignInWindow(page))
        setProblem(t('SESSION.SIGN_IN.BLOCKED', 'Allow this page to open a window, then try again.'))
      return
    }
    // Whoever closes the phone's window stays here.
    const login = await signInOnPhone().catch(() => undefined)
    // After a rejection `login` is undefined, so the dialog stays open without a message.
    if (login) await goOn(login)
  }
  return (
    <>
      <ModalHeader>{t('SESSION.SIGN_IN.TITLE', 'You’ve been signed out')}</ModalHeader>
      <ModalBody className={wideStack}>
        <p>{t('SESSION.SIGN_IN.TEXT', 'What you typed is still here. Sign in again, then save it.')}</p>
        {problem && <BannerAlert type="negative" message={problem} />}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.NOT_NOW', 'Not now')}
        </Button>
        <Button loading={isBusy} onClick={signIn} autoFocus>
          {t('ERRORS.ACTIONS.SIGN_IN', 'Sign in')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Answers what went wrong. */
async function tryToGoOn(login: LoginDetails): Promise<string> {
  const name = authorizationService.getCurrentUser()?.name ?? ''
  try {
    // A falsy answer means another person, while a failure throws, so each gets its own message.
    if (!(await continueWith(login))) {
      return t('SESSION.SIGN_IN.SOMEBODY_ELSE', 'That was somebody else. Sign in as {{name}} to save this.', { name })
    }
  } catch {
    return t('SESSION.SIGN_IN.FAILED', 'That didn’t work. Check your connection, then try again.')
  }
  // Not awaited, so the dialog can close without waiting for the phone.
  void ownProfile.registerOnPhone()
  notificationHelper.showSuccess(t('SESSION.SIGN_IN.DONE', 'You’re signed in again. You can save now.'))
  return ''
}
