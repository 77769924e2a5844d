import { modalHelper } from '~/data/dialogs/modal-helper'
import { networkService } from '~/data/locations/network-service'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { t } from '~/platform/texts/texts'
import { buildingClient } from './building-client'
import { type LocationNode, locationTree } from './location-tree'
import { mapEvents } from './map-events'

const { NetworkCreate, NetworkUpdate, NetworkDelete, BatchNetworkDelete } = ConsoleEventEnums.Maps

/** What administrators do with locations. Subscribers hear how it went; nothing is said here. */
export const locationActions = {
  /** Asks for the name. */
  async createNetworkModal({ type, parentId }: { type: string; parentId: string }): Promise<void> {
    const options = {
      title: t('MAPS.LABELS.CREATE_LOCATION', 'Create {{type}}', { type }),
      placeholder: t('MAPS.LABELS.ENTER_NAME', 'Enter name here'),
    }
    const name = await modalHelper.openRenameModal({ name: null, options }).catch(() => undefined)
    if (!name) return
    try {
      const created = await networkService.createNetwork({ name, type, parentId })
      const item: LocationNode = {
        ...created,
        parent: locationTree.getNetwork(created.parentId),
        subNetworks: [],
        building: await findBuilding(created),
      }
      locationTree.keepNetwork(item)
      mapEvents.fireEvent({ type: NetworkCreate, state: 'success', item })
    } catch (error) {
      mapEvents.fireEvent({ type: NetworkCreate, state: 'error', error })
    }
  },

  /** The dialog saves, and writes into the record. Settles when it has closed, however that was. */
  async editNetworkModal(item: LocationNode): Promise<void> {
    const isSaved = await modalService.ask({
      component: 'mapEditNetworkModal',
      size: 'map-edit-network',
      resolve: { model: item },
    })
    if (isSaved) mapEvents.fireEvent({ type: NetworkUpdate, state: 'success', item })
  },

  deleteNetworkModal,
}

/** A building that can't be read yet doesn't undo its location. */
const findBuilding = async ({ id, type }: { id: string; type?: string }) =>
  type === RAZEnums.NetworkType.Building
    ? ((await buildingClient.getBuilding(id).catch(() => null)) ?? undefined)
    : undefined

interface BatchResult {
  successItems: LocationNode[]
  failedItems: LocationNode[]
}

/**
 * Asks first, also for the location that takes over what lies in these. Nothing when people think better of it. One that
 * stays rejects; of several, the answer names those that stay.
 */
function deleteNetworkModal(location: LocationNode): Promise<LocationNode | undefined>
function deleteNetworkModal(locations: readonly LocationNode[]): Promise<BatchResult | undefined>
async function deleteNetworkModal(networks: LocationNode | readonly LocationNode[]) {
  const relocateNetworkId = await modalService.ask({
    component: 'mapDeleteNetworkModal',
    size: 'map-delete-network',
    resolve: { model: { networks } },
  })
  if (relocateNetworkId === undefined) return undefined
  return 'id' in networks ? deleteOne(networks, relocateNetworkId) : deleteSeveral(networks, relocateNetworkId)
}

async function deleteOne(item: LocationNode, relocateNetworkId: string): Promise<LocationNode> {
  mapEvents.fireEvent({ type: NetworkDelete, state: 'start', item })
  try {
    await networkService.deleteNetwork(item.id, relocateNetworkId)
  } catch (error) {
    mapEvents.fireEvent({ type: NetworkDelete, state: 'error', error })
    throw error
  }
  mapEvents.fireEvent({ type: NetworkDelete, state: 'success', item })
  return item
}

async function deleteSeveral(items: readonly LocationNode[], relocateNetworkId: string): Promise<BatchResult> {
  const result: BatchResult = { successItems: [], failedItems: [] }
  mapEvents.fireEvent({ type: BatchNetworkDelete, state: 'start', item: items })
  await Promise.all(
    items.map((item) =>
      networkService.deleteNetwork(item.id, relocateNetworkId).then(
        () => result.successItems.push(item),
        () => result.failedItems.push(item),
      ),
    ),
  )
  mapEvents.fireEvent({ type: BatchNetworkDelete, state: 'success', ...result })
  return result
}
