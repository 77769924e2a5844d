/*
 * Keeps no state of its own: typing, pasting and scanning all end in `check.type`, and the text,
 * the error, the retry link and the status line are drawn from `check.state`. An invisible input
 * lies over the boxes and takes the focus and the keys, while the boxes are hidden from screen
 * readers and show one character each. The scan button is there only where codes can be scanned,
 * and not while a code is being checked or is already valid.
 */
import { CircleCheck, ScanQrCode } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { codeLength, readScannedCode } from '~/data/devices/registration/registration-code'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { FieldFrame } from '~/kit/fields/field-frame'
import { Icon } from '~/kit/icons/icon'
import { canScanCodes, scanCode } from '~/kit/media/scan-code'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { CodeCheck } from './code-check'
import * as styles from './code-entry.css'

interface Props {
  check: CodeCheck
  autoFocus?: boolean
}

/** The code that a display shows: typed, pasted or read by the camera. It is one field, drawn as six boxes. */
export const RegistrationCode = observer(function RegistrationCode({ check, autoFocus }: Props) {
  // Reading these inside the observer makes the field render again when the check changes them.
  // With three characters in `code`, boxes 0 to 2 are filled and box 3 is marked as next; with a
  // full code the mark stays on the last box, as `Math.min` stops at `codeLength - 1`.
  const { code, status, reason } = check.state
  return (
    <div className={styles.entry}>
      <FieldFrame
        label={t('DEVICES.REGISTRATION.CODE', 'Code on the display')}
        labelRequired
        error={
          reason && (
            <>
              {reason}{' '}
              {status === 'unknown' && (
                <Button category="link" size="small" onClick={check.tryAgain}>
                  {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
                </Button>
              )}
            </>
          )
        }
      >
        {(names) => (
          <div className={styles.boxes}>
            {/* What people see stands in the boxes below it. */}
            <input
              {...names}
              className={styles.input}
              value={code}
              required
              autoFocus={autoFocus}
              autoComplete="off"
              autoCapitalize="characters"
              autoCorrect="off"
              spellCheck={false}
              enterKeyHint="next"
              onChange={(event) => check.type(event.target.value)}
            />
            {Array.from({ length: codeLength }, (_, place) => (
              <span
                key={place}
                aria-hidden
                className={`${styles.box} ${place === Math.min(code.length, codeLength - 1) ? styles.next : ''}`}
              >
                {code[place]}
              </span>
            ))}
          </div>
        )}
      </FieldFrame>
      <div role="status" className={styles.state}>
        {status === 'checking' && (
          <Spinner size="small" a11ytext={t('DEVICES.REGISTRATION.CHECKING', 'Checking the code')} />
        )}
        {status === 'valid' && (
          <>
            <Icon path={CircleCheck} size={20} />
            {t('DEVICES.REGISTRATION.CODE_VALID', 'A display is waiting for you.')}
          </>
        )}
      </div>
      {canScanCodes() && !['checking', 'valid'].includes(status) && (
        <Button category="blind" size="small" icon={ScanQrCode} onClick={() => void scan(check)}>
          {t('DEVICES.REGISTRATION.SCAN', 'Scan the code')}
        </Button>
      )}
    </div>
  )
})

/** Other codes may be in sight, too: the camera goes on until it finds one of ours. */
async function scan(check: CodeCheck): Promise<void> {
  try {
    // A scanned code takes the same way as typed text, so a complete one goes to the server at
    // once. Scanning the code that is already there changes nothing.
    check.type(await scanCode(readScannedCode))
  } catch (reason) {
    // Only a reason that is text can be shown to people. Other rejections end here without a
    // message, so the button may call this with `void`.
    if (typeof reason === 'string') notificationHelper.showError(reason)
  }
}
