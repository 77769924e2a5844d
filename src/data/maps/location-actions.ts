import { modalHelper } from '~/data/dialogs/modal-helper'
import type { Network } from '~/data/locations/network'
import { networkService } from '~/data/locations/network-service'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { RAZEnums } from '~/platform/enums/raz-enums'
import { largestPage } from '~/platform/requests/criteria'
import { createOnce, deleteOnce } from '~/platform/requests/lost-answers'
import { t } from '~/platform/texts/texts'
import { buildingClient } from './building-client'
import { type LocationNode, locationTree } from './location-tree'
import { type NamedLocation, mapEvents } from './map-events'

const { NetworkCreate, NetworkUpdate, NetworkDelete, BatchNetworkDelete, BatchNetworkUpdate } = ConsoleEventEnums.Maps

/** What administrators do with locations. Subscribers hear how it went; nothing is said here. */
export const locationActions = {
  /** Asks for the name. The dialog says what the server has against it. */
  async createNetworkModal({ type, parentId }: { type: string; parentId: string }): Promise<void> {
    let created: Network | undefined
    const options = {
      title: t('MAPS.LABELS.CREATE_LOCATION', 'Create {{type}}', { type }),
      placeholder: t('MAPS.LABELS.ENTER_NAME', 'Enter name here'),
      saveLabel: t('COMMON.ACTIONS.CREATE', 'Create'),
      callback: async (name: string) => void (created = await createLocationOnce({ name, type, parentId })),
    }
    await modalHelper.openRenameModal({ name: null, options }).catch(() => {})
    if (!created) return
    const item: LocationNode = {
      ...created,
      parent: locationTree.getNetwork(created.parentId),
      subNetworks: [],
      building: await findBuilding(created),
    }
    locationTree.keepNetwork(item)
    mapEvents.fireEvent({ type: NetworkCreate, state: 'success', item })
  },

  /** The dialog saves, and writes into the record. Settles when it has closed, however that was. */
  async editNetworkModal(item: NamedLocation): Promise<void> {
    const isSaved = await modalService.ask({
      component: 'mapEditNetworkModal',
      size: 'map-edit-network',
      resolve: { model: item },
    })
    if (isSaved) mapEvents.fireEvent({ type: NetworkUpdate, state: 'success', item })
  },

  deleteNetworkModal,

  /** Puts locations, with all below them, into another. Each is read again first, since it is saved as a whole. */
  async moveNetworks(items: readonly NamedLocation[], parent: Pick<Network, 'id' | 'name'>): Promise<BatchResult> {
    const move = async ({ id }: NamedLocation) => {
      const location = await networkService.getNetwork(id)
      if (!location) throw new Error('The location is gone.')
      await networkService.updateNetwork({ ...location, parentId: parent.id, parent })
    }
    mapEvents.fireEvent({ type: BatchNetworkUpdate, state: 'start', item: items })
    const result = await sortOut(items, move)
    mapEvents.fireEvent({ type: BatchNetworkUpdate, state: 'success', ...result })
    return result
  },
}

const createLocationOnce = createOnce(networkService.createNetwork, async ({ name, parentId }, isNew) => {
  const { items } = await networkService.getSubnetworks(parentId, { keywords: name, maxResults: largestPage })
  return items.find((location) => location.name === name && isNew(location))
})

/** A building that can't be read yet doesn't undo its location. */
const findBuilding = async ({ id, type }: { id: string; type?: string }) =>
  type === RAZEnums.NetworkType.Building
    ? ((await buildingClient.getBuilding(id).catch(() => null)) ?? undefined)
    : undefined

interface BatchResult {
  successItems: NamedLocation[]
  failedItems: NamedLocation[]
}

/**
 * Asks first, also for the location that takes over what lies in these. Nothing when people think better of it. One that
 * stays rejects; of several, the answer names those that stay.
 */
function deleteNetworkModal(location: NamedLocation): Promise<NamedLocation | undefined>
function deleteNetworkModal(locations: readonly NamedLocation[]): Promise<BatchResult | undefined>
async function deleteNetworkModal(networks: NamedLocation | readonly NamedLocation[]) {
  const relocateNetworkId = await modalService.ask({
    component: 'mapDeleteNetworkModal',
    size: 'map-delete-network',
    resolve: { model: { networks } },
  })
  if (relocateNetworkId === undefined) return undefined
  return 'id' in networks ? deleteOne(networks, relocateNetworkId) : deleteSeveral(networks, relocateNetworkId)
}

async function deleteOne(item: NamedLocation, relocateNetworkId: string): Promise<NamedLocation> {
  mapEvents.fireEvent({ type: NetworkDelete, state: 'start', item })
  try {
    await deleteLocation(item.id, relocateNetworkId)
  } catch (error) {
    mapEvents.fireEvent({ type: NetworkDelete, state: 'error', error })
    throw error
  }
  mapEvents.fireEvent({ type: NetworkDelete, state: 'success', item })
  return item
}

async function deleteSeveral(items: readonly NamedLocation[], relocateNetworkId: string): Promise<BatchResult> {
  mapEvents.fireEvent({ type: BatchNetworkDelete, state: 'start', item: items })
  const result: BatchResult = { successItems: [], failedItems: [] }
  // Some may lie in others, which would hand them on while they go.
  for (const level of fromLowestUp(items)) {
    const { successItems, failedItems } = await sortOut(level, ({ id }) => deleteLocation(id, relocateNetworkId))
    result.successItems.push(...successItems)
    result.failedItems.push(...failedItems)
  }
  mapEvents.fireEvent({ type: BatchNetworkDelete, state: 'success', ...result })
  return result
}

const deleteLocation = (id: string, relocateNetworkId: string) =>
  deleteOnce(networkService.deleteNetwork(id, relocateNetworkId), () => networkService.getNetwork(id))

/** Does it with all at once, and waits for the last. */
async function sortOut(
  items: readonly NamedLocation[],
  act: (item: NamedLocation) => PromiseLike<unknown>,
): Promise<BatchResult> {
  const result: BatchResult = { successItems: [], failedItems: [] }
  const add = (list: NamedLocation[], item: NamedLocation) => () => void list.push(item)
  await Promise.all(items.map((item) => act(item).then(add(result.successItems, item), add(result.failedItems, item))))
  return result
}

/** Those in which most of the others lie come last. */
function fromLowestUp(items: readonly NamedLocation[]): NamedLocation[][] {
  const byId = new Map(items.map((item) => [item.id, item]))
  const levels: NamedLocation[][] = []
  for (const item of items) {
    let depth = 0
    for (let above = byId.get(item.parentId ?? ''); above; above = byId.get(above.parentId ?? '')) depth += 1
    const level = (levels[depth] ??= [])
    level.push(item)
  }
  return levels.toReversed()
}
