import { Circle, CircleAlert, CircleCheck, CircleX, RotateCw } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { RegistrationEntry, RegistrationList } from '~/data/devices/registration/registration-list'
import { Button } from '~/kit/buttons/button'
import { ProgressBar } from '~/kit/feedback/progress-bar'
import { Spinner } from '~/kit/feedback/spinner'
import { Icon } from '~/kit/icons/icon'
import { ConsoleNotificationPane } from '~/kit/overlays/notification-pane'
import { modalService } from '~/platform/dialogs'
import type { PaneProps } from '~/platform/panes'
import { t } from '~/platform/texts/texts'
import { nameOfRegisterAll } from './register-all'
import * as styles from './code-file.css'

/** How far the displays of a file have come. People go on working meanwhile. */
export default observer(function RegistrationPane({ model }: PaneProps<'deviceImportNotificationPane'>) {
  const { entries } = model
  const number = entries.filter(({ status }) => status === 'Registered').length
  const isWaiting = entries.every(({ status }) => status === 'Checking' || status === 'Held')
  const title = isWaiting
    ? t('DEVICES.REGISTRATION.LOOK', 'Before they are registered')
    : describe(number, entries.length)
  return (
    <ConsoleNotificationPane header={<span role="status">{title}</span>} onClose={() => void closeIfSure(model)}>
      {!isWaiting && <ProgressBar value={number / (entries.length || 1)} label={title} />}
      <HeldDisplays list={model} />
      <ul className={styles.codes}>
        {entries.map((entry) => (
          <Entry key={entry.id} entry={entry} list={model} />
        ))}
      </ul>
    </ConsoleNotificationPane>
  )
})

/** Closing the pane ends the work: an emergency brake, but nothing that should happen by the way. */
async function closeIfSure({ entries, close }: RegistrationList): Promise<void> {
  const left = entries.filter(({ status }) => status === 'Pending').length
  const isSure =
    left === 0 ||
    (await modalService.confirm({
      title: t('DEVICES.REGISTRATION.STOP_TITLE', 'Stop registering?'),
      content: t('DEVICES.REGISTRATION.STOP_TEXT', 'Not registered yet: {{number}}. The others stay.', {
        number: left,
      }),
      confirmLabel: t('COMMON.ACTIONS.STOP', 'Stop'),
    }))
  if (isSure) close()
}

/** Some of a file can't be taken as it stands. People see what becomes of its displays, and decide. */
const HeldDisplays = observer(function HeldDisplays({ list }: { list: RegistrationList }) {
  const count = list.entries.filter(({ status }) => status === 'Held').length
  // Others are still being looked up.
  if (count === 0 || list.entries.some(({ status }) => status === 'Checking')) return null
  return (
    <div className={styles.held}>
      <p>
        {t('DEVICES.REGISTRATION.HELD', 'Not everything in the file can be used. Look below at what would happen.')}
      </p>
      <Button size="small" onClick={list.registerHeld}>
        {nameOfRegisterAll(count)}
      </Button>
    </div>
  )
})

function describe(registered: number, total: number): string {
  if (registered > 0)
    return t('DEVICES.REGISTRATION.PROGRESS', '{{registered}}/{{total}} displays registered', { registered, total })
  return t('DEVICES.REGISTRATION.PROGRESS_BEGIN', 'Registering {{total | one: # display | other: # displays}}', {
    total,
  })
}

const Entry = observer(function Entry({ entry, list }: { entry: RegistrationEntry; list: RegistrationList }) {
  const { id, name, status, reason } = entry
  return (
    <li className={styles.row}>
      {status === 'Registered' && <Icon path={CircleCheck} size={20} className={styles.good} />}
      {status === 'Failed' && <Icon path={CircleX} size={20} className={styles.bad} />}
      {status === 'Held' && <Icon path={reason ? CircleAlert : Circle} size={20} className={styles.waiting} />}
      {['Checking', 'Pending', 'Processing'].includes(status) && <Spinner size="small" />}
      <span className={styles.words}>
        <b className={styles.code}>{id}</b>
        <span className={styles.reason}>{status === 'Held' && reason ? `${name}. ${reason}` : (reason ?? name)}</span>
      </span>
      {status === 'Failed' && (
        <Button category="blind" size="small" icon={RotateCw} onClick={() => list.tryAgain(entry)}>
          {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
        </Button>
      )}
    </li>
  )
})
