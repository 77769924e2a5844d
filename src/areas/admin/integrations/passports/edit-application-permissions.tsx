import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { type FormApi, OvFormRenderer } from '~/parts/forms/form-renderer'
import { readAnswers, toFormFields } from '~/parts/passports/application-choice'
import { readConnected } from '~/parts/passports/sign-in'
import { SigningIn, useSignInOfDialog } from '~/parts/passports/signing-in'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { findQuestions } from './passport-access'

/** Changes what the application lets us do. It has to agree, so people sign in there again. */
const PassportEditPermissionModal = observer(function PassportEditPermissionModal({
  resolve: {
    model: { passport },
  },
  close,
  dismiss,
  guard,
}: DialogProps<'passportEditPermissionModal'>) {
  const signIn = useSignInOfDialog(guard)
  const form = useRef<FormApi>(null)
  const [start] = useState(() => toFormFields(findQuestions(passport), { ...passport.metadata }))
  const [fields, setFields] = useState(start)
  const application = passport.applicationDisplayName
  const cancel = () => void dismiss('cancel')

  async function save(): Promise<void> {
    if (form.current?.checkError()) return
    try {
      const end = await signIn.begin(passport.id, readAnswers(fields))
      if (end === 'successful') close({ status: 'success', passport: await readConnected(passport) })
      else close({ status: 'failed' })
    } catch {
      close({ status: 'failed' })
    }
  }

  if (signIn.isUnderWay) return <SigningIn signIn={signIn} application={application} onCancel={cancel} />
  return (
    <>
      <ModalHeader subtitle={passport.name}>
        {passport.isActive
          ? t('PASSPORTS.ACCESS.TITLE', 'What it may do there')
          : t('PASSPORTS.SIGN_IN.TITLE', 'Connect to {{application}}', { application })}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <OvFormRenderer
          model={fields}
          options={{ errorOn: 'check' }}
          onChange={({ value }) => setFields(value)}
          onApiReady={(api) => (form.current = api)}
        />
        <p>
          {t('PASSPORTS.ACCESS.HINT', '{{application}} has to agree, so you sign in there once more.', { application })}
        </p>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={cancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={passport.isActive && isSame(start, fields)} onClick={() => void save()}>
          {t('PASSPORTS.ACCESS.SIGN_IN', 'Save and sign in')}
        </Button>
      </ModalFooter>
    </>
  )
})
export default PassportEditPermissionModal

const isSame = (...[before, after]: Parameters<typeof readAnswers>[0][]) =>
  JSON.stringify(readAnswers(before ?? [])) === JSON.stringify(readAnswers(after ?? []))
