/*
 * Takes a spreadsheet of codes, shows how each one fared and offers to register the good ones. The
 * rows go to `file.read`, and the list, the count and the button then follow `file.codes` and its
 * checks. The placement belongs to the caller and is only read here: the button stays locked until
 * it is complete, at least one code is valid and no check is running.
 */
import { CircleCheck, CircleX } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { Spinner } from '~/kit/feedback/spinner'
import { SpreadsheetDrop } from '~/kit/fields/spreadsheet-drop'
import { Icon } from '~/kit/icons/icon'
import { wideStack } from '~/kit/styles/arranging.css'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { type CheckedCode, createCheckedCodes } from './checked-codes'
import * as styles from './code-file.css'
import { isPlaced, type PlacementChoice } from './placement'
import { nameOfRegisterAll } from './register-all'

/** Many displays at once, from a spreadsheet of their codes. They get what the form beside it says of place and channels. */
export const CodeFile = observer(function CodeFile({ placement }: { placement: PlacementChoice }) {
  // The function itself is handed to `useState`, so the list is made for the first render and kept
  // through later ones. Calling it here would make a new list at each render, only to drop it.
  const [file] = useState(createCheckedCodes)
  // One count serves the sentence, the button's text and its lock, so they agree: with 3 valid
  // codes out of 5, people read “3 of 5 codes are good.” above “Register 3 displays”.
  const number = file.valid().length
  return (
    <div className={wideStack}>
      <SpreadsheetDrop
        label={t('DEVICES.REGISTRATION.FILE', 'Spreadsheet with codes')}
        hint={t(
          'DEVICES.REGISTRATION.FILE_HINT',
          'The codes stand in the column “Code”. All displays get the location and the channels that you choose in the form.',
        )}
        columns={[{ key: 'Code', label: 'Code' }]}
        onRead={(rows) => void file.read(rows)}
        onEmpty={() =>
          notificationHelper.showError(
            t('DEVICES.REGISTRATION.FILE_EMPTY', 'File contains no data. Please check and try again.'),
          )
        }
      />
      {file.codes.length > 0 && (
        <>
          <p role="status">
            {t('DEVICES.REGISTRATION.FILE_CHECKED', '{{valid}} of {{total}} codes are good.', {
              valid: number,
              total: file.codes.length,
            })}
          </p>
          <ul className={styles.codes}>
            {file.codes.map((code) => (
              <CodeRow key={code.code} code={code} />
            ))}
          </ul>
          <Button
            disabled={number === 0 || file.isChecking() || !isPlaced(placement)}
            loading={file.isChecking()}
            onClick={() => file.registerAll(placement)}
          >
            {nameOfRegisterAll(number)}
          </Button>
        </>
      )}
    </div>
  )
})

/**
 * The row gets the entry and not its values, so that they are read in its own render and the row
 * follows the status. A reason takes the place of the name, and an empty code shows as a dash.
 */
const CodeRow = observer(function CodeRow({ code: { code, name, status, reason } }: { code: CheckedCode }) {
  return (
    <li className={styles.row}>
      {status === 'valid' && <Icon path={CircleCheck} size={20} className={styles.good} />}
      {status === 'invalid' && <Icon path={CircleX} size={20} className={styles.bad} />}
      {(status === 'waiting' || status === 'checking') && <Spinner size="small" />}
      <b className={styles.code}>{code || '–'}</b>
      <span className={styles.reason}>{reason ?? name}</span>
    </li>
  )
})
