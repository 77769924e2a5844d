import { useEffect, useState } from 'react'
import { apiTokenService } from '~/data/api-tokens/api-token-service'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { PickedPerson } from '~/parts/users/person-rows'
import { UserField } from '~/parts/users/user-field'
import type { DialogProps } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Owners make tokens for anybody, others for themselves. */
export default function IntegrationsCreateToken({ close, dismiss, guard }: DialogProps<'integrationsCreateToken'>) {
  const isAccountAdmin = permissionHelper.isAccountOwner()
  const [name, setName] = useState('')
  const [description, setDescription] = useState('')
  const [user, setUser] = useState<PickedPerson | null>(null)
  const [isSaving, setIsSaving] = useState(false)
  const isChanged = Boolean(name || description || user)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])
  const saveDisabled = !name.trim() || (isAccountAdmin && !user)

  async function onSave(): Promise<void> {
    setIsSaving(true)
    try {
      const userId = user?.id ?? permissionHelper.getCurrentUserId() ?? ''
      close(await apiTokenService.createToken({ name: name.trim(), description: description.trim() || null, userId }))
    } catch {
      setIsSaving(false)
      notificationHelper.showError(t('API_TOKENS.NOT_CREATED', 'Error creating the API token. Please try again.'))
    }
  }
  return (
    <>
      <ModalHeader>{t('API_TOKENS.ADD', 'Add token')}</ModalHeader>
      <ModalBody className={widerStack}>
        <Input
          id="clientName"
          autoFocus
          label={t('API_TOKENS.APPLICATION', 'Client/Application')}
          labelRequired
          placeholder={t('API_TOKENS.APPLICATION_EXAMPLE', 'Display in the canteen')}
          value={name}
          onChange={({ target }) => setName(target.value)}
        />
        <TextArea
          label={t('COMMON.LABELS.DESCRIPTION', 'Description')}
          value={description}
          onChange={({ target }) => setDescription(target.value)}
        />
        {isAccountAdmin && (
          <UserField label={t('API_TOKENS.USER', 'User')} labelRequired value={user} onChange={setUser} />
        )}
        <p>
          {isAccountAdmin
            ? t('API_TOKENS.RIGHTS', 'Whoever has the token may then do all that this person may.')
            : t('API_TOKENS.OWN_RIGHTS', 'Whoever has the token may then do all that you may.')}
        </p>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={saveDisabled} loading={isSaving} onClick={() => void onSave()}>
          {t('API_TOKENS.CREATE', 'Create token')}
        </Button>
      </ModalFooter>
    </>
  )
}
