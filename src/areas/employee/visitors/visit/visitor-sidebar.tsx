import { useEffect, useState } from 'react'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import type { VisitorDrawerProps } from '../drawer-props'
import { VisitorDetails } from './visitor-details'

/** Somebody in the directory of visitors, apart from any visit. */
export default function VisitorSidebar({ item, options = {}, dismiss, guard }: VisitorDrawerProps<'visitor'>) {
  const [isDirty, setIsDirty] = useState(false)
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])
  return (
    <>
      <ModalHeader>{t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR', 'Visitor')}</ModalHeader>
      <ModalBody>
        <VisitorDetails
          visitorId={item.id}
          readOnly={options.readOnly === true}
          onIsDirty={setIsDirty}
          onSaved={() => {
            guard(undefined)
            void dismiss('cancel')
          }}
        />
      </ModalBody>
    </>
  )
}
