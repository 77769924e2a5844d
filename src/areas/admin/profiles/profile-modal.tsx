import { useState } from 'react'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'
import { getKindName, isProfileKind } from './parts/profile-kind'
import { Profile } from './profile'

/** A profile above whatever people were looking at, also above another one. */
export default function ProfileModal({ resolve }: DialogProps<'profileModal'>) {
  const { type: kind, id, name: givenName } = resolve.model
  const [name, setName] = useState(givenName)
  if (!isProfileKind(kind)) {
    return (
      <>
        <ModalHeader>{givenName}</ModalHeader>
        <ModalBody>
          <EmptyState text={t('PROFILES.ERRORS.KIND', 'There is no profile of such a thing.')} />
        </ModalBody>
      </>
    )
  }
  return (
    <>
      <ModalHeader>{name || getKindName(kind)}</ModalHeader>
      <ModalBody>
        <Profile kind={kind} id={String(id)} onNameLoad={setName} />
      </ModalBody>
    </>
  )
}
