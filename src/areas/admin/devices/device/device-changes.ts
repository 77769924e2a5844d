import type { Device } from '~/data/devices/device'
import type { DeviceConfig } from '~/data/devices/device-configuration'
import { deviceService } from '~/data/devices/device-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { modalService } from '~/platform/dialogs'
import { emptyGuid } from '~/platform/guids'
import { changeAtOnce } from '~/platform/optimistic'
import { readFailure } from '~/platform/requests/failure-texts'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** Shows a change of a record at once, and takes it back when the server refuses it. */
async function save<Item extends object>(item: Item, patch: Partial<Item>, send: () => PromiseLike<unknown>) {
  const failure = (reason: unknown) => escapeHtml(readFailure(reason) ?? '') || undefined
  if (await changeAtOnce(item, patch, send, { failure })) notificationHelper.showSuccess()
}

export async function onNetworkChange(device: Device, network: ChosenNetwork | null): Promise<void> {
  const { id, name, type } = network ?? {}
  if (!id || id === device.networkId) return
  const networkId = String(id)
  await save(device, { networkId, networkName: name, networkType: type }, () =>
    deviceService.updateDevice({ id: device.id, networkId }),
  )
}

export async function assignDeviceGroupClick(device: Device): Promise<void> {
  const selectedItem: { id?: string; name?: string } = { id: device.deviceGroupId ?? undefined }
  try {
    await modalHelper.openDeviceGroupPicker({ networkId: device.networkId, selectedItem })
  } catch {
    return
  }
  const { id: deviceGroupId, name: deviceGroupName } = selectedItem
  if (!deviceGroupId || deviceGroupId === device.deviceGroupId) return
  await save(device, { deviceGroupId, deviceGroupName }, () =>
    deviceService.updateDevice({ id: device.id, deviceGroupId }),
  )
}

export const removeDeviceGroupClick = (device: Device): Promise<void> =>
  save(device, { deviceGroupId: null, deviceGroupName: null }, () =>
    deviceService.updateDevice({ id: device.id, deviceGroupId: emptyGuid() }),
  )

/** Null: the default holds. */
export const onLowBandwidthModeChange = (
  id: string,
  config: DeviceConfig,
  lowBandwidthMode: boolean | null,
): Promise<void> =>
  save(config, { streamingConfiguration: { ...config.streamingConfiguration, lowBandwidthMode } }, () =>
    deviceService.updateDeviceConfig(id, { streamingConfiguration: { lowBandwidthMode } }),
  )

export async function resetDevice({ id, name }: Device): Promise<void> {
  const isSure = await modalService.confirm({
    title: t('DEVICES.RESET.TITLE', 'Reset {{displays}}?', { displays: name }),
    content: t('DEVICES.RESET.TEXT', 'Nothing plays until everything has started again.'),
    confirmLabel: t('DEVICES.ACTIONS.RESET', 'Reset'),
  })
  if (!isSure) return
  try {
    await deviceService.resetDevice(id)
    notificationHelper.showSuccess(t('DEVICES.RESET.DONE', 'The display has been reset successfully.'))
  } catch {
    notificationHelper.showError(t('DEVICES.RESET.FAILED', 'Failed to reset the display.'))
  }
}
