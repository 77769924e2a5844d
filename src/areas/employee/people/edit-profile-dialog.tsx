import { useEffect, useState } from 'react'
import { ownPage } from '~/data/users/own-page'
import type { UserAttribute } from '~/data/users/user'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { TextArea } from '~/kit/fields/text-area'
import { BannerAlert } from '~/kit/media/banner-alert'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { useProblem } from '~/kit/overlays/use-problem'
import { widerStack } from '~/kit/styles/arranging.css'
import { UmEditUserAttributes } from '~/parts/users/person/attribute-fields'
import type { DialogProps } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { readSaveFailure } from '~/platform/requests/failure-texts'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'

/** What people say about themselves. */
export default function EditProfileDialog({ resolve, close, dismiss, guard }: DialogProps<'editProfileModal'>) {
  const { user } = resolve
  const [start] = useState({
    displayName: user.displayName || user.name,
    biography: user.biography ?? '',
    customAttributes: user.customAttributes,
  })
  const [edited, setEdited] = useState(start)
  const [isValid, setIsValid] = useState(true)
  const [isSaving, setIsSaving] = useState(false)
  const [error, setError] = useProblem()
  const change = (changes: Partial<typeof start>) => setEdited((before) => ({ ...before, ...changes }))
  const isChanged = !isDeepEqual(start, edited)
  useEffect(() => guard(isChanged ? askToLeave : undefined), [guard, isChanged])

  async function save() {
    setIsSaving(true)
    setError(undefined)
    const { displayName, biography, customAttributes } = edited
    try {
      const saved = await ownPage.save({
        ...(displayName !== start.displayName && { displayName: displayName.trim() }),
        ...(biography !== start.biography && { biography }),
        attributes: findEdits(start.customAttributes, customAttributes),
      })
      close(saved)
    } catch (failure) {
      setIsSaving(false)
      setError(
        readSaveFailure(failure) ??
          t('EMPLOYEEAPP.USER_PROFILE.ERRORS.NOT_SAVED', 'Your profile wasn’t saved. Please try again.'),
      )
    }
  }

  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.USER_PROFILE.ACTIONS.EDIT_PROFILE', 'Edit profile')}</ModalHeader>
      <ModalBody className={widerStack}>
        {error && <BannerAlert type="negative" message={error} />}
        <Input
          label={t('EMPLOYEEAPP.USER_PROFILE.LABELS.DISPLAY_NAME', 'Display name')}
          value={edited.displayName}
          autoFocus
          onChange={({ target }) => change({ displayName: target.value })}
        />
        <TextArea
          label={t('EMPLOYEEAPP.USER_PROFILE.LABELS.BIO', 'Bio')}
          placeholder={t(
            'EMPLOYEEAPP.USER_PROFILE.LABELS.BIO_PLACEHOLDER',
            'What colleagues may like to know about you',
          )}
          charCount={250}
          value={edited.biography}
          onChange={({ target }) => change({ biography: target.value })}
        />
        {start.customAttributes.length > 0 && (
          <UmEditUserAttributes
            attributes={start.customAttributes}
            onChange={(customAttributes, areValid) => {
              change({ customAttributes })
              setIsValid(areValid)
            }}
          />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button onClick={save} loading={isSaving} disabled={!isChanged || !isValid || !edited.displayName.trim()}>
          {t('COMMON.ACTIONS.SAVE', 'Save')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** The values that somebody has changed, by their attributes' ids. */
const findEdits = (before: readonly UserAttribute[], after: readonly UserAttribute[]) =>
  new Map(
    after
      .filter(({ id, values }) => !isDeepEqual(values, before.find((one) => one.id === id)?.values))
      .map(({ id, values }) => [id, values]),
  )
