import { useEffect, useState } from 'react'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { CardVisitorThumbnail } from '~/parts/visitors/card-visitor-thumbnail'
import { askToLeave } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import type { VisitorDrawerProps } from '../drawer-props'
import { useVisitorDetails, VisitorDetails } from './visitor-details'

/** Somebody in the directory of visitors, apart from any visit. */
export default function VisitorSidebar({ item, options = {}, dismiss, guard }: VisitorDrawerProps<'visitor'>) {
  const [isDirty, setIsDirty] = useState(false)
  useEffect(() => guard(isDirty ? askToLeave : undefined), [guard, isDirty])
  const details = useVisitorDetails(item.id, { visitortype: item.visitorType })
  const visitor = details.result?.visitor
  return (
    <>
      <ModalHeader picture={visitor && <CardVisitorThumbnail model={visitor} size={64} />} subtitle={visitor?.email}>
        <span dir="auto">{visitor?.fullName || t('EMPLOYEEAPP.VISITORS.LABELS.VISITOR', 'Visitor')}</span>
      </ModalHeader>
      <ModalBody>
        <VisitorDetails
          details={details}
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
