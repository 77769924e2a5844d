import { Copy, Download, EllipsisVertical, History, RefreshCw, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useId } from 'react'
import type { SensorDriver } from '~/data/sensors/sensor'
import { IconButton } from '~/kit/buttons/icon-button'
import { Switch } from '~/kit/fields/switch'
import { LazyMenu } from '~/kit/overlays/lazy-menu'
import type { MenuEntry } from '~/kit/overlays/menu-entries'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { DriverFeatures } from '../driver-features'
import { DriverPicture } from '../driver-picture'
import { actOnDriver, type DriverAction, toggleInstalled } from './driver-actions'
import * as styles from './iot-driver-card.css'

interface Props {
  /** Shows at once whether it is installed. */
  driver: SensorDriver
  /** The server may have another version of it now, or none. */
  notifyChanges(): void
}

/** What a driver understands, and whether sensors can use it. */
export const IotDriverCard = observer(function IotDriverCard({ driver, notifyChanges }: Props) {
  const nameId = useId()
  const { name, isInstalled } = driver
  return (
    <article className={styles.card} aria-labelledby={nameId}>
      <header className={styles.top}>
        <DriverPicture driver={driver} size={48} />
        <span className={styles.words}>
          <h2 id={nameId} className={styles.name}>
            <bdi>{readableName(name)}</bdi>
          </h2>
          <span className={styles.note}>{describeOrigin(driver)}</span>
        </span>
        <LazyMenu
          title={name}
          align="end"
          items={getDriverMenu(driver)}
          onAction={(action) => void actOnDriver(action as DriverAction, driver, notifyChanges)}
          renderButton={(trigger) => (
            <IconButton
              {...trigger}
              category="iconNeutral"
              size="small"
              icon={EllipsisVertical}
              iconA11yMessage={t('COMMON.ACTIONS.MORE_FOR', 'More for {{name}}', { name })}
            />
          )}
        />
      </header>
      <DriverFeatures driver={driver} hasNames />
      <Switch
        label={t('RESERVATIONS.DRIVERS.INSTALLED', 'Installed')}
        checked={isInstalled}
        onChange={() => void toggleInstalled(driver, notifyChanges)}
      />
    </article>
  )
})

function describeOrigin({ isSystem, isReplaced }: SensorDriver): string {
  if (!isSystem) return t('RESERVATIONS.DRIVERS.UPLOADED', 'Uploaded')
  return isReplaced
    ? t('RESERVATIONS.DRIVERS.REPLACED', 'Replaced by an uploaded version')
    : t('RESERVATIONS.DRIVERS.SYSTEM', 'Comes with the server')
}

/** Sensors need address and key to report, and these are there once it is installed. */
export function getDriverMenu(driver: SensorDriver): MenuEntry[] {
  const { isInstalled, callbackUrl, requiresKey, key, isSystem, isReplaced } = driver
  const entry = (isOffered: unknown, value: DriverAction, label: string, icon: MenuEntry['icon']): MenuEntry[] =>
    isOffered ? [{ value, label, icon, isNegative: value === 'delete' }] : []
  return [
    ...entry(isInstalled && callbackUrl, 'copy-url', t('RESERVATIONS.DRIVERS.COPY_URL', 'Copy URL'), Copy),
    ...entry(isInstalled && requiresKey && key, 'copy-key', t('RESERVATIONS.DRIVERS.COPY_KEY', 'Copy Key'), Copy),
    ...entry(true, 'copy-id', t('RESERVATIONS.DRIVERS.COPY_ID', 'Copy ID'), Copy),
    ...entry(true, 'export', t('COMMON.ACTIONS.EXPORT', 'Export'), Download),
    ...entry(true, 'replace', t('COMMON.ACTIONS.REPLACE', 'Replace'), RefreshCw),
    ...entry(!isSystem, 'delete', t('COMMON.ACTIONS.DELETE', 'Delete'), Trash2),
    ...entry(isSystem && isReplaced, 'revert', t('RESERVATIONS.DRIVERS.REVERT', 'Revert to original version'), History),
  ]
}
