import { downloadService } from '~/data/downloads/download-service'
import { contentHelper } from '~/data/library/content-helper'
import { reservationIotApiService } from '~/data/sensors/reservation-iot-api-service'
import type { SensorDriver } from '~/data/sensors/sensor'
import { copyText } from '~/platform/browser/copy-link'
import { modalService } from '~/platform/dialogs'
import { downloadBlob } from '~/platform/files/download'
import { isOwnOrigin } from '~/platform/hosts/window-messages'
import { changeAtOnce } from '~/platform/optimistic'
import { readFailure } from '~/platform/requests/failure-texts'
import { fetchInTime } from '~/platform/requests/fetch-in-time'
import { isRefusal } from '~/platform/requests/request-service'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { deleteAfterQuestion } from '../../devices/delete-after-question'
import { driverExtension, uploadDriver } from './driver-upload'

export type DriverAction = 'copy-url' | 'copy-key' | 'copy-id' | 'export' | 'replace' | 'delete' | 'revert'
type Notify = () => void

const { sensors } = reservationIotApiService

/** Does with a driver what somebody has chosen, and says how it went. */
export async function actOnDriver(action: DriverAction, driver: SensorDriver, notifyChanges: Notify): Promise<void> {
  const name = escapeHtml(driver.name)
  if (action === 'copy-url') return copy(driver.callbackUrl)
  if (action === 'copy-key') return copy(driver.key)
  if (action === 'copy-id') return copy(driver.id)
  if (action === 'export') return exportDriver(driver)
  if (action === 'replace') {
    return uploadDriver((driverUrl) =>
      report(sensors.replaceIotSensorDriver(driver.id, driverUrl), notifyChanges, {
        done: t('RESERVATIONS.DRIVERS.REPLACE_DONE', "You have successfully replaced the '{{name}}' driver.", { name }),
        failure: t('RESERVATIONS.DRIVERS.REPLACE_FAILED', 'There was an error replacing the driver, please try again.'),
      }),
    )
  }
  if (action === 'revert') {
    const outcome = report(sensors.revertIotSensorDriver(driver.id), notifyChanges, {
      done: t('RESERVATIONS.DRIVERS.REVERT_DONE', "You have successfully reverted the '{{name}}' driver.", { name }),
      failure: t('RESERVATIONS.DRIVERS.REVERT_FAILED', 'There was an error reverting the driver, please try again.'),
    })
    return outcome.catch(() => {})
  }
  await deleteAfterQuestion({
    title: t('RESERVATIONS.DEVICES.DELETE_TITLE', 'Delete Confirmation'),
    question: t(
      'RESERVATIONS.DRIVERS.DELETE_QUESTION',
      "You are about to delete the '{{name}}' driver. Do you wish to proceed?",
      { name },
    ),
    remove: () => sensors.deleteIotSensorDriver(driver.id),
    done: t('RESERVATIONS.DRIVERS.DELETE_DONE', "You have successfully deleted the '{{name}}' driver.", { name }),
    failure: t('RESERVATIONS.DRIVERS.DELETE_FAILED', 'There was an error deleting the driver, please try again.'),
  })
  notifyChanges()
}

/** A new one, from a package that people have. */
export const addDriver = (notifyChanges: Notify): Promise<void> =>
  uploadDriver((driverUrl) =>
    report(sensors.createIotSensorDriver(driverUrl), notifyChanges, {
      done: t('RESERVATIONS.DRIVERS.ADD_DONE', 'The driver is added. Install it, and sensors can use it.'),
      failure: t('RESERVATIONS.DRIVERS.ADD_FAILED', 'The driver wasn’t added. Please try again.'),
    }),
  )

/** Asks before sensors fall silent. The switch goes back when the server refuses. */
export async function toggleInstalled(driver: SensorDriver, notifyChanges: Notify): Promise<void> {
  const { id, isInstalled } = driver
  if (isInstalled && !(await askToUninstall(driver))) return
  const isKept = await changeAtOnce(
    driver,
    { isInstalled: !isInstalled },
    () => (isInstalled ? sensors.uninstallIotSensorDriver(id) : sensors.installIotSensorDriver(id)),
    { failure: readReason },
  )
  if (isKept) {
    notificationHelper.showSuccess(
      isInstalled
        ? t('RESERVATIONS.DRIVERS.UNINSTALL_DONE', 'Driver uninstalled successfully')
        : t('RESERVATIONS.DRIVERS.INSTALL_DONE', 'Driver installed successfully'),
    )
  }
  // Also after a failure: perhaps only the answer got lost.
  notifyChanges()
}

const askToUninstall = ({ name }: SensorDriver): Promise<boolean> =>
  modalService.confirm({
    title: t('RESERVATIONS.DRIVERS.UNINSTALL_TITLE', 'Uninstall Confirmation'),
    content: t(
      'RESERVATIONS.DRIVERS.UNINSTALL_QUESTION',
      "You are about to uninstall the '{{name}}' driver. This action will temporarily disable all integrations. Do you wish to proceed?",
      { name: escapeHtml(name) },
    ),
    confirmLabel: t('RESERVATIONS.DRIVERS.UNINSTALL', 'Uninstall'),
    isDestructive: true,
  })

const copy = (text = '') => copyText(text, t('RESERVATIONS.DRIVERS.COPIED', 'Copied to clipboard'))

async function exportDriver({ name, downloadUrl = '' }: SensorDriver): Promise<void> {
  const fail = () =>
    notificationHelper.showError(
      t('RESERVATIONS.DRIVERS.EXPORT_FAILED', 'The driver couldn’t be downloaded. Please try again.'),
    )
  if (!downloadUrl) return void fail()
  const fileName = `${contentHelper.getSafeFilename(name)}${driverExtension}`
  try {
    const answer = await fetchInTime(downloadUrl)
    if (!answer.ok) return void fail()
    downloadBlob(await answer.blob(), fileName, fail)
  } catch {
    // Packages may lie with a host that lets people have them, but not pages.
    if (isOwnOrigin(new URL(downloadUrl, window.location.href).origin)) fail()
    else await downloadService.downloadFile(downloadUrl, fileName).catch(fail)
  }
}

const problem = createFailureMessage()

/** Rejects only where another try may help. What the server has refused, it refuses again. */
async function report(
  request: PromiseLike<unknown>,
  notifyChanges: Notify,
  texts: { done: string; failure: string },
): Promise<void> {
  problem.clear()
  try {
    await request
    notificationHelper.showSuccess(texts.done)
  } catch (reason) {
    problem.show(readReason(reason) ?? texts.failure)
    if (!isRefusal(reason)) throw reason
  } finally {
    notifyChanges()
  }
}

function readReason(reason: unknown): string | undefined {
  const said = readFailure(reason)
  return said && escapeHtml(said)
}
