/*
 * Puts the form for a single display into a dialog. The form object holds the entries and does the
 * registering; the dialog adds the buttons, the link to the page and the question before entries
 * are lost.
 */
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { routerService } from '~/platform/router/router'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { RegisterDeviceCode } from './code-form'
import { createRegistrationForm } from './registration-form'

/** Adds one display by its code. The page leads on to all other ways. */
export default observer(function RegisterDialog({ resolve, close, guard }: DialogProps<'dvcRegisterDeviceModal'>) {
  const [form] = useState(() => createRegistrationForm(resolve.code))
  const hasChanges = form.hasChanges()
  // `undefined` takes the question away again, for instance once the name is emptied. The effect
  // depends on the yes or no and not on the name, so typing more letters doesn't set the guard
  // anew.
  useEffect(() => guard(hasChanges ? askToLeave : undefined), [guard, hasChanges])
  const register = async () => {
    // After a failure the form has already shown a message, so the dialog just stays open with the
    // entries in it.
    if (await form.register()) close()
  }
  return (
    <>
      <ModalHeader subtitle={t('DEVICES.REGISTRATION.LEAD', 'A new display shows a code.')}>
        {t('DEVICES.REGISTRATION.TITLE', 'Add display')}
      </ModalHeader>
      <ModalBody className={wideStack}>
        <RegisterDeviceCode form={form} isFocused />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" href={routerService.getHref('devices.register', { mode: 'other' }) ?? undefined}>
          {t('DEVICES.REGISTRATION.OTHER_WAYS', 'Other ways')}
        </Button>
        <Button onClick={register} loading={form.state.isRegistering} disabled={!form.canRegister()}>
          {t('DEVICES.REGISTRATION.REGISTER', 'Register display')}
        </Button>
      </ModalFooter>
    </>
  )
})
