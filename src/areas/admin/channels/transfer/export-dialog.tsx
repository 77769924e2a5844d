import { Copy, Download } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { channelImportService } from '~/data/channels/channel-import-service'
import type { ChannelManifest, ExportedChannels } from '~/data/channels/channel-import'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Input, InputActionButton } from '~/kit/fields/input'
import { useLoaded } from '~/kit/layout/use-loaded'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { LoadFailure } from '~/parts/screens/load-failure'
import type { DialogProps } from '~/platform/dialogs'
import { copyLink } from '~/platform/browser/copy-link'
import { datetime } from '~/platform/time/format'
import { t } from '~/platform/texts/texts'
import { ExportedList } from './exported-list'
import { createExportPacking } from './packing'
import * as styles from './transfer.css'

/** Channels, or groups, for another organisation: by a code, or as a file. */
export default function ChannelExportModal({ resolve, close }: DialogProps<'channelExportModal'>) {
  const { result: manifest, hasFailed, reload } = useLoaded(() => askForManifest(resolve.model))
  return (
    <>
      <ModalHeader>{t('CHANNELS.LABELS.EXPORT', 'Export')}</ModalHeader>
      <ModalBody className={styles.body}>
        {manifest ? (
          <Export manifest={manifest} />
        ) : hasFailed ? (
          <LoadFailure
            text={t('CHANNELS.ERRORS.EXPORT', 'The export couldn’t be prepared.')}
            onTryAgain={() => reload()}
          />
        ) : (
          <SkeletonText width="60%" />
        )}
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={() => close()}>
          {t('COMMON.ACTIONS.CLOSE', 'Close')}
        </Button>
      </ModalFooter>
    </>
  )
}

const askForManifest = (model: DialogProps<'channelExportModal'>['resolve']['model']) =>
  channelImportService.createChannelManifest(
    'channels' in model
      ? { channels: model.channels.map(({ id, type }) => ({ id, type })) }
      : ({ channelGroups: model.channelGroups.map(({ id }) => ({ id })) } satisfies ExportedChannels),
  )

const Export = observer(function Export({ manifest }: { manifest: ChannelManifest }) {
  const { importUrl = '', expiredAt, channels } = manifest
  const [packing] = useState(() => createExportPacking(manifest))
  useEffect(() => packing.stop, [packing])
  const { step, progress } = packing.state
  return (
    <>
      <ExportedList entries={channels} />
      <Input
        readOnly
        dir="ltr"
        label={t('CHANNELS.LABELS.IMPORT_CODE', 'Import code')}
        hint={
          expiredAt
            ? t('CHANNELS.LABELS.CODE_HOLDS', 'Whoever has it can import these, until {{time}}.', {
                time: datetime(expiredAt),
              })
            : t('CHANNELS.LABELS.CODE_HINT', 'Whoever has it can import these.')
        }
        value={importUrl}
        onFocus={(event) => event.target.select()}
      >
        <InputActionButton
          icon={Copy}
          aria-label={t('COMMON.ACTIONS.COPY_LINK', 'Copy link')}
          onClick={() => void copyLink(importUrl)}
        />
      </Input>
      {step === 'packing' ? (
        <ProgressBar value={progress} label={t('DOWNLOADS.LABELS.PACKING', 'Packing the files')} />
      ) : (
        <Button category="blind" icon={Download} className={styles.ownWidth} onClick={() => void packing.start()}>
          {t('CHANNELS.ACTIONS.DOWNLOAD_ZIP', 'Download as ZIP')}
        </Button>
      )}
      {step === 'failed' && (
        <p role="alert" className={styles.problem}>
          {t('CHANNELS.ERRORS.ZIP', 'The file couldn’t be made. Please try again.')}
        </p>
      )}
    </>
  )
})
