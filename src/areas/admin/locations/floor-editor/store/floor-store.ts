import { observable, runInAction } from 'mobx'
import type { MapMetadata, PlanShape } from '~/data/maps/map-item'
import { mapService } from '~/data/maps/map-service'
import { workspaceService } from '~/data/uploads/workspace-service'
import { type Confirmation, modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { isForbidden, RequestFailure } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { createFailureMessage, notificationHelper } from '~/platform/toasts'
import { askToApply } from './ask-to-apply'
import { createDrawingTools, type DrawingTools, type FloorMenu } from './drawing-tools'
import type { EditedPlan, EditedPoi, EditedZone } from './edited-floor'
import { withMetadata } from './edited-plan'
import { createFloorChanges, type FloorChanges } from './floor-changes'
import { createFloorContent, replacedDrawing } from './floor-content'
import { createFloorReading, type FloorReading } from './floor-reading'
import type { FloorSources } from './floor-sources'
import {
  describeInvalidNames,
  describeLayerQuestion,
  describePictureAhead,
  describePoiQuestion,
  describeRemoval,
  describeReplacedDrawing,
} from './floor-texts'
import { changePicture } from './sharper-drawing'

/** One floor while it is edited, for one opening of the editor. Whoever reads it is an `observer`. */
export interface FloorStore extends FloorReading, DrawingTools, FloorChanges {
  readonly plan: EditedPlan | undefined
  /** New ones come first, the newest before the others. */
  readonly pois: readonly EditedPoi[]
  readonly zones: readonly EditedZone[]
  /** The ways as one shape of many lines. */
  readonly path: PlanShape | undefined
  /** Where walks through the building begin on this layer: a place here, or another floor. */
  readonly entrance: { poiId: string } | { floorId: string; floorName: string } | undefined

  changePlan(changes: Partial<EditedPlan>): void
  /** A key with null goes. */
  changeMetadata(changes: MapMetadata): void
  /**
   * Takes another picture, which was uploaded to this address. Answers whether everything on it is where it was: with
   * other proportions it needs moving. Rejects when the picture can't be measured; then nothing has changed.
   */
  replaceDrawing(url: string, workspaceId?: string): Promise<boolean>
  /** Several take the same change, or each its own. Zones follow by themselves. */
  changePois(ids: readonly string[], changes: Partial<EditedPoi> | ((poi: EditedPoi) => Partial<EditedPoi>)): void
  /** Each takes a place of its own, as when they are aligned. */
  movePois(shapes: ReadonlyMap<string, PlanShape>): void
  removePois(ids: readonly string[]): void
  changeZone(id: string, changes: Partial<EditedZone>): void
  removeZone(id: string): void
  changePath(path: PlanShape | undefined): void
  /** Nothing for "no longer the entrance". */
  changeEntrance(poiId: string | undefined): void

  /** Clears the choice. Answers false when somebody would rather stay: before the ways, changed places are saved or dropped. */
  menuClick(menu: FloorMenu): Promise<boolean>
  /** There is nothing to save, or it can't be saved. */
  readonly saveDisabled: boolean
  readonly isSaving: boolean
  /** Stores everything. People have been told when it answers false; what wasn't stored is still changed then. */
  saveClick(): Promise<boolean>
  /** Drops everything that isn't stored. */
  cancelClick(): void
  /** Asks first when there are changes. Answers whether the layer is another now. */
  onLayerChange(settingId: string): Promise<boolean>
  /** At once, not with the rest. Rejects when it fails, after people have been told. */
  onSaveFloorName(name: string): Promise<void>
}

export function createFloorStore(floorId: string): FloorStore {
  const content = createFloorContent((ids) => toolBox.rename(ids))
  const { plan, pois, zones, ways, entrance, editItems } = content
  const toolBox = createDrawingTools(content)
  const access = createFloorReading(floorId, content)
  const changes = createFloorChanges(content)
  const status = observable({ isSaving: false })
  const failureMessage = createFailureMessage()
  let saving: Promise<boolean> | undefined
  /** Another picture is stored, but not yet where things lie on it. Without that, nobody could ever put them right. */
  let isPictureAhead = false

  const areNamesValid = () => !changes.isMenuInvalid('resources') && !changes.isMenuInvalid('zone')
  const canBeSaved = () => changes.isDirty && areNamesValid() && access.findSources() !== undefined

  /** Lists show a floor as it is on the default layer, and how many places it has on all of them. */
  function tellLists(): void {
    const { floor } = access.reading
    if (floor) mapService.fireEvent({ type: FloorPlanUpdate, state: 'success', item: floor })
  }

  async function savePlan({ writePlan }: FloorSources, settle: () => Promise<void>): Promise<void> {
    const { isDirty } = plan
    const isOtherPicture = plan.now.floorPlanUrl !== plan.stored.floorPlanUrl
    await plan.save({ read: access.readFloor, write: writePlan }, settle)
    isPictureAhead ||= isOtherPicture
    if (!isDirty) return
    if (!access.hasLayers || access.findLayer()?.isDefault) tellLists()
  }

  const tellInvalidNames = () => {
    notificationHelper.showWarning(describeInvalidNames())
    return false
  }

  /** What can be booked takes its reservations along, so people are asked before it goes. */
  function findRemoval(): Confirmation | undefined {
    const places = findRemoved(pois).length
    const bookedZones = findRemoved(zones).filter(({ isReservable }) => isReservable).length
    return places + bookedZones > 0 ? describeRemoval(places, bookedZones) : undefined
  }

  async function save(): Promise<boolean> {
    const from = access.findSources()
    if (!changes.isDirty) return true
    if (!areNamesValid()) return tellInvalidNames()
    if (!from) return false
    const removal = findRemoval()
    if (removal && !(await modalService.confirm(removal))) return false
    toolBox.tools.stopDrawing()
    failureMessage.clear()
    runInAction(() => void (status.isSaving = true))
    try {
      const { length } = pois.stored
      await content.save(from, (settle) => savePlan(from, settle), areNamesValid)
      isPictureAhead = false
      if (pois.stored.length !== length) tellLists()
      return true
    } catch (reason) {
      // Others may have taken a name meanwhile.
      if (!areNamesValid()) return tellInvalidNames()
      if (reason === replacedDrawing) {
        notificationHelper.showWarning(describeReplacedDrawing())
        return false
      }
      // The request layer has told of the others.
      if (!(reason instanceof RequestFailure)) console.error('The floor could not be saved', reason)
      failureMessage.show(
        isForbidden(reason)
          ? t('MAPS.ERRORS.MAY_NOT_SAVE', 'You may not change this floor. Ask somebody who looks after its building.')
          : undefined,
      )
      return false
    } finally {
      runInAction(() => void (status.isSaving = false))
    }
  }

  const saveClick = (): Promise<boolean> =>
    (saving ??= save().finally(() => {
      saving = undefined
    }))

  /** A new picture that nobody will save. */
  function dropUpload(): void {
    const { workspaceId } = plan.now
    if (workspaceId) workspaceService.deleteWorkspace(workspaceId).catch(() => {})
  }

  function cancelClick(): void {
    if (status.isSaving) return
    if (isPictureAhead && changes.isDirty) return void notificationHelper.showWarning(describePictureAhead())
    dropUpload()
    toolBox.clear()
    // The last save may have arrived without an answer.
    if (content.discard()) access.readAgain()
  }

  /** Before another layer comes. Answers whether nothing is left that could get lost. */
  async function onConfirmLayerChange(): Promise<boolean> {
    if (!changes.isDirty) return true
    const isSavable = canBeSaved()
    const isConfirmed = await modalService.confirm(describeLayerQuestion(isSavable))
    if (!isConfirmed) return false
    if (isSavable) return (await saveClick()) && !changes.isDirty
    cancelClick()
    return !changes.isDirty
  }

  /** Before the ways come. Answers whether they may. */
  const showUnsavedResourcesConfirmation = (): Promise<boolean> =>
    askToApply(describePoiQuestion(), {
      apply() {
        const isAsked = findRemoval() !== undefined
        const isSaved = saveClick()
        return isAsked ? isSaved : areNamesValid()
      },
      discard: content.discardPois,
    })

  const own: Omit<FloorStore, keyof FloorReading | keyof DrawingTools | keyof FloorChanges> = {
    get plan() {
      return access.reading.floor && plan.now
    },
    get pois() {
      return pois.now
    },
    get zones() {
      return zones.now
    },
    get path() {
      return ways.now.path
    },
    get entrance() {
      const { node } = entrance.now
      if (node && pois.now.some(({ id }) => id === node.id)) return { poiId: node.id }
      const elsewhere = access.findEntranceFloor()
      return node && elsewhere && { floorId: elsewhere.id, floorName: elsewhere.name }
    },

    changePlan: (next) => plan.edit({ ...plan.now, ...next }),
    changeMetadata: (next) => plan.edit({ ...plan.now, metadata: withMetadata(plan.now.metadata, next) }),
    async replaceDrawing(url, workspaceId) {
      const { currentLayerId } = access.reading
      const picture = await changePicture(plan.now, plan.stored, url)
      if (currentLayerId !== access.reading.currentLayerId) return true
      dropUpload()
      return content.replacePicture({ ...picture, plan: { ...picture.plan, workspaceId } })
    },
    changePois(ids, next) {
      const chosen = new Set(ids)
      const change = (poi: EditedPoi) => ({ ...poi, ...(typeof next === 'function' ? next(poi) : next) })
      editItems({ pois: pois.now.map((poi) => (chosen.has(poi.id) ? change(poi) : poi)) })
    },
    movePois(shapes) {
      const move = (poi: EditedPoi) => ({ ...poi, geoJSON: shapes.get(poi.id) })
      editItems({ pois: pois.now.map((poi) => (shapes.has(poi.id) ? move(poi) : poi)) })
    },
    removePois(ids) {
      const gone = new Set(ids)
      runInAction(() => {
        editItems({ pois: pois.now.filter(({ id }) => !gone.has(id)) })
        if (gone.has(entrance.now.node?.id ?? '')) entrance.edit({ node: undefined })
        toolBox.drop(gone)
      })
    },
    changeZone: (id, next) =>
      editItems({ zones: zones.now.map((zone) => (zone.id === id ? { ...zone, ...next } : zone)) }),
    removeZone: (id) =>
      runInAction(() => {
        editItems({ zones: zones.now.filter((zone) => zone.id !== id) })
        toolBox.drop(new Set([id]))
      }),
    changePath: (path) => ways.edit({ path }),
    changeEntrance: (id) => entrance.edit({ node: id ? { floorId, id } : undefined }),

    async menuClick(menu) {
      const isAsked = menu === 'path' && changes.isMenuDirty('resources')
      if (isAsked && !(await showUnsavedResourcesConfirmation())) return false
      toolBox.open(menu)
      return true
    },
    get saveDisabled() {
      return !canBeSaved()
    },
    get isSaving() {
      return status.isSaving
    },
    saveClick,
    cancelClick,
    async onLayerChange(settingId) {
      if (settingId === access.reading.currentLayerId) return true
      await saving
      if (!(await onConfirmLayerChange())) return false
      toolBox.clear()
      isPictureAhead = false
      await access.openLayer(settingId)
      return true
    },
    async onSaveFloorName(name) {
      try {
        await mapService.updateFloor({ id: floorId, name })
      } catch (failure) {
        notificationHelper.showError(t('MAPS.ERRORS.FLOOR_NAME', 'Error updating the floor name.'))
        throw failure
      }
      access.rename(name)
    },
  }
  // Many members of these are computed, and stay so.
  const parts = [access.reading, toolBox.tools, changes].map((part) => Object.getOwnPropertyDescriptors(part))
  return Object.defineProperties(own, Object.assign({}, ...parts)) as FloorStore
}

const { FloorPlanUpdate } = ConsoleEventEnums.Maps

const findRemoved = <Item extends { id: string }>({ stored, now }: Record<'stored' | 'now', readonly Item[]>) =>
  stored.filter(({ id }) => !now.some((item) => item.id === id))
