import type { Visitor } from '~/data/visitors/visitor'
import { visitorSettingsClient } from '~/data/visitors/visitor-settings-client'
import { visitorsMapper } from '~/data/visitors/visitors-mapper'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadedForm } from '~/parts/editing/loaded-form'
import { GuestsVisitorsPreregistrationForm } from '~/parts/visitors/guests-visitors-preregistration-form'
import { t } from '~/platform/texts/texts'

/** The form as visitors see it before they come. It can be filled in, and nothing is stored. */
export default function VisitorsPreregistrationPreview() {
  return (
    <>
      <ModalHeader subtitle={t('VISITORS.QUESTIONS.PREVIEW_HINT', 'Try it out: nothing is stored.')}>
        {t('VISITORS.QUESTIONS.PREVIEW', 'Preview')}
      </ModalHeader>
      <ModalBody>
        <LoadedForm read={visitorSettingsClient.getConfiguration}>
          {(config) => (
            <GuestsVisitorsPreregistrationForm visitor={somebody} config={config} options={{ isTrial: true }} />
          )}
        </LoadedForm>
      </ModalBody>
    </>
  )
}

/** Nothing is known of them yet. */
const somebody: Visitor = visitorsMapper.mapVisitor({ id: 'preview' })
