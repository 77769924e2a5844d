import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogInstance } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { createSignIn, type SignIn } from './sign-in'

/** What people do while their sign-in is open. */
export const describeSignIn = ({ isBlocked, isOurs }: SignIn, application: string): string =>
  isBlocked
    ? t('PASSPORTS.SIGN_IN.BLOCKED', 'You sign in to {{application}} in a window of its own.', { application })
    : isOurs
      ? t(
          'PASSPORTS.SIGN_IN.ELSEWHERE',
          'Sign in to {{application}} in the other window. If it is closed, open it again.',
          { application },
        )
      : t('PASSPORTS.SIGN_IN.SOMEBODY', 'Somebody is signing in to {{application}} at the moment.', { application })

export const nameOpening = ({ isBlocked, isOurs }: SignIn): string =>
  isBlocked
    ? t('PASSPORTS.SIGN_IN.OPEN', 'Open the window')
    : isOurs
      ? t('PASSPORTS.SIGN_IN.OPEN_AGAIN', 'Open it again')
      : t('PASSPORTS.SIGN_IN.TAKE_OVER', 'Sign in here instead')

/** A sign-in that ends on the server too when people leave the dialog, which has to be an `observer`. */
export function useSignInOfDialog(guard: DialogInstance<unknown>['guard']): SignIn {
  const [signIn] = useState(createSignIn)
  const { isUnderWay } = signIn
  useEffect(() => {
    const endSignIn = () => {
      void signIn.cancel()
      return true
    }
    guard(isUnderWay ? endSignIn : undefined)
  }, [guard, isUnderWay, signIn])
  return signIn
}

interface Props {
  signIn: SignIn
  /** Its name. */
  application: string
  onCancel(): void
}

/** All of a dialog while people are at the application's own page. */
export const SigningIn = observer(function SigningIn({ signIn, application, onCancel }: Props) {
  return (
    <>
      <ModalHeader>{t('PASSPORTS.SIGN_IN.CONNECTING', 'Connecting to {{application}}', { application })}</ModalHeader>
      <ModalBody>
        <p role="status">{describeSignIn(signIn, application)}</p>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={onCancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category={signIn.isBlocked ? 'primary' : 'secondary'} autoFocus onClick={signIn.openAgain}>
          {nameOpening(signIn)}
        </Button>
      </ModalFooter>
    </>
  )
})
