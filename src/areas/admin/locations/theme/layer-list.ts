/*
 * Keeps the account's map layers twice, as the server last gave them and as they are being edited,
 * and saves the difference. Reading fetches the layers afresh and repeats the local edits on top,
 * so that two people can work at once. Saving reads first, sends the rows that differ, then loads
 * again to get the ids of new ones. Removing a stored layer goes to the server straight away,
 * apart from the other edits. `isSaving` keeps saves and removals from overlapping.
 */
import { observable, runInAction } from 'mobx'
import type { MapLayer } from '~/data/maps/floor-layer'
import { MAX_SUPPORTED_LAYERS } from '~/data/maps/floor-client'
import { mapApiService } from '~/data/maps/map-api-service'
import { copyText } from '~/platform/browser/copy-link'
import { byItem, repeatChange } from '~/platform/changes'
import { modalService } from '~/platform/dialogs'
import { isDeepEqual } from '~/platform/equality'
import { generateGuid } from '~/platform/guids'
import { deleteOnce } from '~/platform/requests/lost-answers'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

export interface LayerRow extends MapLayer {
  /** The layer's id, or one of its own until it is stored. */
  rowId: string
}

/** The layers of the account, as somebody edits them together. Whoever watches it has to be an `observer`. */
export type LayerList = ReturnType<typeof createLayerList>

export function createLayerList() {
  // Just the references are observed, because of `deep: false`. Rows and lists have to be replaced
  // and not changed in place, or no observer hears of it.
  const state = observable(
    { rows: noRows, stored: noRows, isLoaded: false, hasFailed: false, isSaving: false },
    {},
    { deep: false },
  )
  const change = (changes: Partial<typeof state>) => runInAction(() => void Object.assign(state, changes))
  const findStored = ({ rowId }: LayerRow) => state.stored.find((row) => row.rowId === rowId)
  // A row without a stored twin counts as changed, so new ones are in. A name typed back to what
  // it was no longer counts.
  const listChanged = () => state.rows.filter((row) => !isDeepEqual(row, findStored(row)))

  /** What people have typed stays, and so does what others have done meanwhile. */
  async function read(): Promise<void> {
    const { items } = await mapApiService.getMapLayers({ start: 0, limit: MAX_SUPPORTED_LAYERS })
    const current = items.map((layer) => ({ ...layer, rowId: layer.id ?? '' }))
    // Layers on the server that weren't known here. On the first load that would be every one of
    // them, so `isLoaded` keeps the list empty then.
    const arrived = current.filter((row) => state.isLoaded && !findStored(row)).map(({ name }) => name)
    const gone: string[] = []
    const rows = repeatChange(
      current,
      // One may have been stored without anybody having heard of it.
      { before: state.stored, after: state.rows.filter(({ id, name }) => id || !arrived.includes(name)) },
      byItem(({ rowId }) => rowId),
      ({ path: [rowId, field], theirs }) => {
        // No field and nothing on their side means that the whole layer is gone there. Its name is
        // looked up in the old `stored`, so `change` has to come after this.
        const row = !field && theirs === undefined && state.stored.find((one) => one.rowId === rowId)
        if (row) gone.push(row.name)
      },
    )
    change({ stored: current, rows: inOrder(rows), isLoaded: true, hasFailed: false })
    gone.forEach((name) => notificationHelper.showWarning(tellGone(name)))
  }
  const load = () => read().catch(() => change({ hasFailed: true }))

  async function whileSaving(save: () => Promise<void>, failure?: string): Promise<void> {
    // A second call while one runs does nothing. Failures end below as a message, so the flag is
    // cleared either way.
    if (state.isSaving) return
    change({ isSaving: true })
    await save().catch(() => notificationHelper.showError(failure))
    change({ isSaving: false })
  }

  return {
    get rows() {
      return state.rows
    },
    /** Without what nobody has saved yet. */
    get stored() {
      return state.stored
    },
    get isLoaded() {
      return state.isLoaded
    },
    get hasFailed() {
      return state.hasFailed
    },
    get isSaving() {
      return state.isSaving
    },
    get changes() {
      return listChanged().length
    },
    get isValid() {
      return state.rows.every(isNamed)
    },
    load,

    changeLayer: ({ rowId }: LayerRow, changes: Partial<Pick<LayerRow, 'name' | 'isEmployeeAppEnabled'>>): void =>
      change({ rows: state.rows.map((row) => (row.rowId === rowId ? { ...row, ...changes } : row)) }),
    addNewLayer(): void {
      const added = { rowId: generateGuid(), name: '', position: 0, isDefault: false, isEmployeeAppEnabled: true }
      change({ rows: inOrder([...state.rows, added]) })
    },
    resetLayers: (): void => change({ rows: state.stored }),
    saveLayers: () =>
      whileSaving(
        async () => {
          // Takes in what others have saved, and drops a new row that an earlier, unanswered save
          // did store. Without this that layer could be stored twice.
          await read()
          const layerSettings = listChanged().map(toLayer)
          if (layerSettings.length > 0) await mapApiService.updateMapLayers({ layerSettings })
          // New ones come back with their ids.
          const stored = state.rows.filter(({ id }) => id)
          // Both lists are the same now, so the load after this finds no edits to repeat. `load`
          // catches its own failure, which therefore isn't reported as a failed save.
          change({ rows: stored, stored })
          notificationHelper.showSuccess()
          await load()
        },
        t('MAPS.LAYERS.NOT_SAVED', 'Failed to save map layer settings.'),
      ),

    /** Asks before one goes that is stored. */
    async removeLayer(layer: LayerRow): Promise<void> {
      const { id, rowId } = layer
      const leaveOut = () => change({ rows: state.rows.filter((row) => row.rowId !== rowId) })
      if (!id) return leaveOut()
      const model = findStored(layer) ?? layer
      if (!(await modalService.ask({ component: 'mapsLayerDeleteConfirmation', size: 'sm', resolve: { model } })))
        return
      await whileSaving(async () => {
        await deleteOnce(mapApiService.deleteMapLayer(id), () => isThere(id))
        leaveOut()
        // Gone from both lists before loading, so that it isn't taken for a layer somebody else
        // has removed.
        change({ stored: state.stored.filter((row) => row.rowId !== rowId) })
        await load()
      })
    },
    copyIdToClipboard: ({ id }: LayerRow) => id && copyText(id, t('MAPS.LAYERS.COPIED', 'The layer’s id is copied.')),
  }
}

const noRows: readonly LayerRow[] = []

/** The default layer goes by "Default" when it has no name. */
export const isNamed = ({ position, name }: MapLayer): boolean => position === 1 || name.trim() !== ''

export const nameOfLayer = ({ name }: MapLayer): string => name || t('MAPS.LABELS.DEFAULT_LAYER', 'Default')

/** By position. New ones come after all others. */
function inOrder(rows: readonly LayerRow[]): LayerRow[] {
  const stored = rows.filter(({ id }) => id).toSorted((one, other) => one.position - other.position)
  // Stored positions 1 and 3 make this 3, so two new rows get 4 and 5. With none stored it is 1
  // and the first gets 2, because position 1 marks the default layer.
  const last = Math.max(1, ...stored.map(({ position }) => position))
  const added = rows.filter(({ id }) => !id).map((row, index) => ({ ...row, position: last + index + 1 }))
  return [...stored, ...added]
}

function toLayer(row: LayerRow): MapLayer {
  const { rowId: _, ...layer } = row
  return layer
}

async function isThere(layerId: string): Promise<boolean> {
  const { items } = await mapApiService.getMapLayers({ start: 0, limit: MAX_SUPPORTED_LAYERS })
  return items.some(({ id }) => id === layerId)
}

const tellGone = (name: string) =>
  t('MAPS.LAYERS.GONE', 'Somebody else has removed <b>{{name}}</b>.', { name: escapeHtml(name) })
