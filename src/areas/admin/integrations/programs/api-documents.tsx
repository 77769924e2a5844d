import { Download, ExternalLink } from 'lucide-react'
import { observable } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, useId, useState } from 'react'
import { apiDocService } from '~/data/api-documents/api-doc-service'
import { type PowerAutomateOptions, powerAutomateService } from '~/data/api-documents/power-automate-service'
import { downloadService } from '~/data/downloads/download-service'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { FieldError } from '~/kit/fields/field-frame'
import { Select } from '~/kit/fields/select'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalHeader } from '~/kit/overlays/dialog-parts'
import { wideStack, widerStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { AuthoredText } from '~/parts/texts/authored-text'
import { change } from '~/platform/records'
import { joinPaths } from '~/platform/router/query-values'
import { t } from '~/platform/texts/texts'

/** What programs can do with a token: for those who write them, and as a file for Power Automate. */
export default function IntegrationsApiDocuments() {
  const { result } = useLoaded(async () => ({
    documents: await apiDocService.getDocs(),
    options: observable(await powerAutomateService.getOptions(), {}, { deep: false }),
  }))
  return (
    <>
      <ModalHeader>{t('API_DOCS.TITLE', 'What the API can do')}</ModalHeader>
      <ModalBody className={widerStack}>
        {result && (
          <>
            <DocumentSection title={t('POWER_AUTOMATE.TITLE', 'For Power Automate')}>
              <PowerAutomate options={result.options} />
            </DocumentSection>
            <DocumentSection title={t('API_DOCS.FOR_PROGRAMS', 'For other programs, in OpenAPI')}>
              <ul>
                {result.documents.items.map(({ url, name }) => (
                  <li key={url}>
                    <TextButton
                      icon={ExternalLink}
                      href={joinPaths(result.documents.apiUrlInfo.origin, url)}
                      target="_blank"
                      rel="noopener"
                    >
                      {name}
                    </TextButton>
                  </li>
                ))}
              </ul>
            </DocumentSection>
          </>
        )}
      </ModalBody>
    </>
  )
}

function DocumentSection({ title, children }: { title: string; children: ReactNode }) {
  const titleId = useId()
  return (
    <section className={wideStack} aria-labelledby={titleId}>
      <h3 id={titleId} className={text.heading5}>
        {title}
      </h3>
      {children}
    </section>
  )
}

/** Makes the file of a connector, which people put in over there. */
const PowerAutomate = observer(function PowerAutomate({ options }: { options: PowerAutomateOptions }) {
  const { items = [], value = null, description, hasError, isLoading, canDownload } = options
  const [isWriting, setIsWriting] = useState(false)
  const choose = (chosen: string) => {
    change(options, { value: chosen })
    void powerAutomateService.onOptionsChange(options)
  }
  const download = async () => {
    setIsWriting(true)
    try {
      const { url, fileName } = await powerAutomateService.processOptions(options)
      await downloadService.downloadFile(url, fileName)
    } catch {
      // The description says why.
    }
    setIsWriting(false)
  }
  return (
    <>
      <Select
        label={options.label}
        placeholder={options.placeHolder}
        options={items.map((item) => ({ value: item.value, label: item.label }))}
        value={value}
        onChange={choose}
      />
      {description &&
        (hasError ? (
          <p role="alert">
            <FieldError>{description}</FieldError>
          </p>
        ) : (
          <AuthoredText html={description} />
        ))}
      <div>
        <Button
          type="button"
          category="secondary"
          icon={Download}
          disabled={!canDownload && !isLoading}
          loading={isLoading || isWriting}
          onClick={() => void download()}
        >
          {t('POWER_AUTOMATE.DOWNLOAD', 'Download the file')}
        </Button>
      </div>
    </>
  )
})
