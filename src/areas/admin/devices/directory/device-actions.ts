import type { Device } from '~/data/devices/device'
import { type BatchResult, reportBatch } from '~/platform/requests/batch-result'
import { deviceService } from '~/data/devices/device-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { modalService } from '~/platform/dialogs'
import { emptyGuid } from '~/platform/guids'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { escapeHtml } from '~/platform/texts/markup'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import type { DeviceAction } from './device-menu'

type Devices = readonly Device[]

/**
 * Does with displays what somebody has chosen, and says how it went. Answers the ids of those that aren't changed: the
 * server may refuse some of them, and people may change their mind.
 */
export async function actOnDevices(action: DeviceAction, devices: Devices): Promise<readonly string[]> {
  const change = await actions[action](devices)
  return change ? reportOn(change, devices) : idsOf(devices)
}

interface Change {
  answer: PromiseLike<BatchResult>
  done: string
}
/** Nothing when there is nothing to change. */
type Act = (devices: Devices) => Promise<Change | undefined>

const actions: Readonly<Record<DeviceAction, Act>> = {
  async preview([device]) {
    if (device) await modalService.ask({ component: 'dvcPreviewModal', size: 'lg', resolve: { device } })
    return undefined
  },

  async move(devices) {
    const [first] = devices
    const isSame = devices.every(({ networkId }) => networkId === first?.networkId)
    const network = isSame ? { id: first?.networkId, name: first?.networkName } : {}
    if (!(await isConfirmed(modalHelper.openNetworkPicker({ network, options: { networkAdminOnly: true } }))))
      return undefined
    const { id: networkId, name = '' } = network
    if (!networkId) return undefined
    return {
      answer: deviceService.updateDeviceLocation(devices.map(({ id }) => ({ id, networkId }))),
      done: t('DEVICES.MESSAGES.MOVED', '{{displays}} moved to <b>{{name}}</b>.', {
        displays: countOf(devices),
        name: escapeHtml(name),
      }),
    }
  },

  async group(devices) {
    const model = { selectedItem: {} as { id?: string; name?: string } }
    if (!(await isConfirmed(modalHelper.openDeviceGroupPicker(model)))) return undefined
    const { id: deviceGroupId, name = '' } = model.selectedItem
    if (!deviceGroupId) return undefined
    return {
      answer: deviceService.moveDevicesToGroup({ deviceIds: idsOf(devices), deviceGroupId }).map(readResult),
      done: t('DEVICES.MESSAGES.GROUPED', '{{displays}} put in <b>{{name}}</b>.', {
        displays: countOf(devices),
        name: escapeHtml(name),
      }),
    }
  },
  ungroup: async (devices) => ({
    answer: deviceService.moveDevicesToGroup({ deviceIds: idsOf(devices), deviceGroupId: emptyGuid() }).map(readResult),
    done: t('DEVICES.MESSAGES.UNGROUPED', '{{displays}} taken out of the group.', { displays: countOf(devices) }),
  }),

  async tags(devices) {
    const tags = await modalService.ask({ component: 'dvcTagsModal', size: 'md', resolve: { devices } })
    if (!tags || tags.addedTags.length + tags.removedTags.length === 0) return undefined
    return {
      answer: deviceService.updateBatchDeviceTags({ deviceIds: idsOf(devices), ...tags }).map(readResult),
      done: t('DEVICES.MESSAGES.TAGGED', 'The tags are changed.'),
    }
  },

  sync: async (devices) => ({
    answer: deviceService.syncDevices({ deviceIds: idsOf(devices) }).map(readResult),
    done: t('DEVICES.MESSAGES.SYNCING', 'Synchronizing has begun.'),
  }),

  async reset(devices) {
    const isSure = await modalService.confirm({
      title: t('DEVICES.RESET.TITLE', 'Reset {{displays}}?', { displays: nameOf(devices) }),
      content: t('DEVICES.RESET.TEXT', 'Nothing plays until everything has started again.'),
      confirmLabel: t('DEVICES.ACTIONS.RESET', 'Reset'),
    })
    if (!isSure) return undefined
    return {
      answer: deviceService.resetDevices({ deviceIds: idsOf(devices), status: 'Offline' }).map(readResult),
      done: t('DEVICES.MESSAGES.RESET', 'Starting again. This takes a moment.'),
    }
  },

  async unregister(devices) {
    const isSure = await modalService.confirm({
      title: t('DEVICES.UNREGISTER.TITLE', 'Unregister {{displays}}?', { displays: nameOf(devices) }),
      content:
        devices.length === 1
          ? t('DEVICES.UNREGISTER.TEXT', 'It stops playing and shows a new code, by which it can be registered again.')
          : t(
              'DEVICES.UNREGISTER.TEXT_MANY',
              'They stop playing, and each shows a new code by which it can be registered again.',
            ),
      confirmLabel: t('DEVICES.ACTIONS.UNREGISTER', 'Unregister'),
      isDestructive: true,
    })
    if (!isSure) return undefined
    return {
      answer: deviceService.unregisterDevices(idsOf(devices)).map(readResult),
      done: t('DEVICES.MESSAGES.UNREGISTERED', '{{displays}} unregistered.', { displays: countOf(devices) }),
    }
  },
}

async function reportOn({ answer, done }: Change, devices: Devices): Promise<readonly string[]> {
  try {
    return reportBatch(await answer, devices, done)
  } catch (failure) {
    tellFailure(failure)
    return idsOf(devices)
  }
}

const readResult = ({ result }: { result: BatchResult }) => result
const idsOf = (devices: Devices) => devices.map(({ id }) => id)

const countOf = ({ length }: Devices) => itemCount(length, 'display')
const nameOf = (devices: Devices) => (devices.length === 1 ? (devices[0]?.name ?? '') : countOf(devices))

/** Dismissing a dialog rejects. */
const isConfirmed = (dialog: Promise<unknown>) =>
  dialog.then(
    () => true,
    () => false,
  )
