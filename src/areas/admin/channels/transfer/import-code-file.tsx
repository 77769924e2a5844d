import { useState } from 'react'
import type { ChannelManifest } from '~/data/channels/channel-import'
import { channelImportService } from '~/data/channels/channel-import-service'
import { Button } from '~/kit/buttons/button'
import { TextButton } from '~/kit/buttons/text-button'
import { Input } from '~/kit/fields/input'
import { ModalBody, ModalFooter } from '~/kit/overlays/dialog-parts'
import { latest } from '~/platform/requests/task'
import { t } from '~/platform/texts/texts'
import * as styles from './transfer.css'

interface Props {
  onCodeValid(manifest: ChannelManifest): void
  /** People would rather bring a file. */
  onUpload(): void
  onCancel(): void
}

/** Takes the code of an export, and finds out what is behind it. */
export function RazChannelImportCodeFile({ onCodeValid, onUpload, onCancel }: Props) {
  const { code, error, isChecking, type, validateCode } = useImportCode(onCodeValid)
  return (
    <>
      <ModalBody className={styles.body}>
        <Input
          autoFocus
          inputMode="url"
          dir="ltr"
          label={t('CHANNELS.LABELS.IMPORT_CODE', 'Import code')}
          placeholder="https://"
          hint={t('CHANNELS.LABELS.IMPORT_CODE_HINT', 'Whoever exports channels gets one to pass on.')}
          error={error}
          value={code}
          onChange={(event) => type(event.target.value)}
        />
        <p className={styles.other}>
          {t('CHANNELS.LABELS.OR_FILE', 'Do you have a ZIP file instead?')}{' '}
          <TextButton onClick={onUpload}>{t('CHANNELS.ACTIONS.IMPORT_FILE', 'Import from a file')}</TextButton>
        </p>
      </ModalBody>
      <ModalFooter>
        <Button category="blind" onClick={onCancel}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button disabled={!code.trim()} loading={isChecking} onClick={() => void validateCode()}>
          {t('CHANNELS.ACTIONS.CHECK_CODE', 'Continue')}
        </Button>
      </ModalFooter>
    </>
  )
}

function useImportCode(onCodeValid: Props['onCodeValid']) {
  const [code, setCode] = useState('')
  const [error, setError] = useState<string>()
  const [isChecking, setIsChecking] = useState(false)
  /** A late answer for an earlier code would open the form with the wrong channels. */
  const [ask] = useState(() => latest(channelImportService.getChannelManifest))
  const [checking, setChecking] = useState<{ cancel(): void }>()

  return {
    code,
    error,
    isChecking,
    type(typed: string): void {
      checking?.cancel()
      setIsChecking(false)
      setError(undefined)
      setCode(typed)
    },
    async validateCode(): Promise<void> {
      if (!code.trim()) return
      setIsChecking(true)
      const asking = ask(code.trim())
      setChecking(asking)
      try {
        const manifest = await asking
        if (manifest.channels.length > 0) return onCodeValid(manifest)
        setError(
          t(
            'CHANNELS.ERRORS.CODE_EMPTY',
            'The export url is no longer valid. The channel/channel group may have been deleted.',
          ),
        )
      } catch {
        setError(t('CHANNELS.ERRORS.CODE', 'The export url is invalid. Please check your URL and try again'))
      }
      setIsChecking(false)
    },
  }
}
