import { useState } from 'react'
import type { Agreement } from '~/data/ai/agreement'
import { contentIntelligenceApiService } from '~/data/ai/content-intelligence-api-service'
import { signAgreement } from '~/data/ai/sign-agreement'
import { Button } from '~/kit/buttons/button'
import { Input } from '~/kit/fields/input'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import { ReadFirst } from '~/parts/editing/read-first'
import { SaveFooter } from '~/parts/editing/save-footer'
import { AuthoredText } from '~/parts/texts/authored-text'
import type { DialogProps } from '~/platform/dialogs'
import { t } from '~/platform/texts/texts'

type Props = DialogProps<'employeeAppConfigArtificialIntelligenceAgreementsModal'>

/** Terms to read, and to accept with one's name. */
export default function EmployeeAppConfigArtificialIntelligenceAgreementsModal(properties: Props) {
  const { agreementName, agreementVersion } = properties.resolve.model
  return (
    <ReadFirst
      title={t('APPCONFIG.AI_PAGE.TERMS', 'Terms for AI')}
      read={() => contentIntelligenceApiService.getAgreement(agreementName, agreementVersion)}
      failure={t('APPCONFIG.AI_PAGE.TERMS_FAILED', 'The terms didn’t load.')}
    >
      {(agreement) => <Terms {...properties} agreement={agreement} />}
    </ReadFirst>
  )
}

function Terms({ agreement, resolve: { model }, close, dismiss }: Props & { agreement: Agreement }) {
  const [name, setName] = useState('')
  const isSigned = agreement.status === 'Accepted'
  return (
    <>
      <ModalHeader subtitle={t('APPCONFIG.AI_PAGE.VERSION', 'Version {{version}}', { version: agreement.version })}>
        {t('APPCONFIG.AI_PAGE.TERMS', 'Terms for AI')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        <AuthoredText html={agreement.body ?? ''} />
        {!model.isReadMode && !isSigned && (
          <Input
            label={t('APPCONFIG.AI_PAGE.NAME', 'Your full name')}
            labelRequired
            hint={t('APPCONFIG.AI_PAGE.NAME_HINT', 'It is kept as your signature.')}
            autoComplete="name"
            value={name}
            onChange={({ target }) => setName(target.value)}
          />
        )}
      </ModalBody>
      {model.isReadMode ? (
        <ModalFooter>
          <Button onClick={() => void dismiss('cancel')}>{t('COMMON.ACTIONS.CLOSE', 'Close')}</Button>
        </ModalFooter>
      ) : (
        <SaveFooter
          isChanged={isSigned || name.trim() !== ''}
          save={async () => (isSigned ? undefined : signAgreement(agreement, name.trim()))}
          onSaved={() => close(true)}
          onCancel={() => void dismiss('cancel')}
          saveLabel={t('COMMON.ACTIONS.ACCEPT', 'Accept')}
          failure={t('APPCONFIG.AI_PAGE.NOT_ACCEPTED', 'Your signature wasn’t kept. Please try again.')}
        />
      )}
    </>
  )
}
