/*
 * Shows the metadata it is given as indented XML, and offers the same text as a file. It loads
 * nothing itself: whoever opens the dialog passes the text in.
 */
import { Download } from 'lucide-react'
import { Button } from '~/kit/buttons/button'
import { letKeyboardScroll } from '~/kit/layout/focusable'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { downloadBlob } from '~/platform/files/download'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { formatXml } from './format-xml'
import * as styles from './metadata-dialog.css'

/** What the identity provider has to know, to look at or to take along as a file. */
export default function UmAccountAuthenticationSpMetadata({
  resolve,
  dismiss,
}: DialogProps<'umAccountAuthenticationSpMetadata'>) {
  // Formatted once per render and used twice, so the file has the same line breaks and indentation
  // as the text on the screen.
  const xml = formatXml(resolve.spMetadata)
  // The blob is made only on a click. If the download reports a problem, its message is shown as a
  // notification, and the dialog stays open.
  const download = () =>
    downloadBlob(new Blob([xml], { type: 'application/xml;charset=utf-8' }), 'metadata.xml', (message) =>
      notificationHelper.showError(message),
    )
  return (
    <>
      <ModalHeader>{t('USERS.SSO.METADATA', 'Metadata for your identity provider')}</ModalHeader>
      <ModalBody>
        <pre ref={letKeyboardScroll} className={styles.code}>
          {xml}
        </pre>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CLOSE', 'Close')}
        </Button>
        <Button icon={Download} onClick={download}>
          {t('COMMON.ACTIONS.DOWNLOAD', 'Download')}
        </Button>
      </ModalFooter>
    </>
  )
}
