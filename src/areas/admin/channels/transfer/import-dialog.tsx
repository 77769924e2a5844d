import { useState } from 'react'
import type { ChannelManifest } from '~/data/channels/channel-import'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import type { DialogProps } from '~/platform/dialogs'
import { generateGuid } from '~/platform/guids'
import { notificationPaneService } from '~/platform/panes'
import { t } from '~/platform/texts/texts'
import { RazChannelImportCodeFile } from './import-code-file'
import { ImportFile } from './import-file'
import { bringsContents, type ImportDetails, RazChannelImportForm } from './import-form'
import * as styles from './transfer.css'

/** Brings in channels that another organisation has exported: by their code, or from a file. */
export default function ChannelImportModal({ resolve, close, dismiss }: DialogProps<'channelImportModal'>) {
  const [source, setSource] = useState<ChannelManifest | 'file'>()
  const [details, setDetails] = useState<ImportDetails>({
    networkId: String(resolve.networkId ?? ''),
    channelGroupIds: [],
  })
  const update = (changes: Partial<ImportDetails>) => setDetails((present) => ({ ...present, ...changes }))
  const { importUrl, ...place } = details

  const start = () => {
    if (!importUrl) return
    const model = { importLink: importUrl, ...place }
    notificationPaneService.addPane({ id: generateGuid(), component: 'channelImportPane', model })
    close()
  }
  const manifest = source === 'file' ? undefined : source
  const isPlaced = Boolean(place.networkId && (place.libraryId || !bringsContents(manifest)))
  const header = <ModalHeader>{t('CHANNELS.LABELS.IMPORT', 'Import channels')}</ModalHeader>
  const cancel = () => void dismiss('cancel')
  if (!source) {
    return (
      <>
        {header}
        <RazChannelImportCodeFile
          onCodeValid={(manifest) => {
            update({ importUrl: manifest.importUrl })
            setSource(manifest)
          }}
          onUpload={() => setSource('file')}
          onCancel={cancel}
        />
      </>
    )
  }
  return (
    <>
      {header}
      <ModalBody className={styles.body}>
        {source === 'file' && <ImportFile onChange={(address) => update({ importUrl: address })} />}
        <RazChannelImportForm manifest={manifest} details={details} onChange={update} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={cancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!importUrl || !isPlaced} onClick={start}>
          {t('CHANNELS.ACTIONS.IMPORT', 'Import')}
        </Button>
      </ModalFooter>
    </>
  )
}
