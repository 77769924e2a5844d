import { computed, observable, runInAction } from 'mobx'
import { workspaceService } from '~/data/uploads/workspace-service'
import { bookingSwitches } from '~/data/reservations/booking-switches'
import type { Floor } from '~/data/maps/floor'
import type { FloorLayer } from '~/data/maps/floor-layer'
import { mapApiService } from '~/data/maps/map-api-service'
import type { MapMetadata, PlanShape } from '~/data/maps/map-item'
import { mapService } from '~/data/maps/map-service'
import type { MapTheme } from '~/data/maps/map-theme'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { floorplanHelper } from '~/parts/floor-plan/items/floorplan-helper'
import { isMultiLayerPlanEnabled } from '~/parts/floor-plan/viewer-floor'
import { modalService } from '~/platform/dialogs'
import { ConsoleEventEnums } from '~/platform/enums/console-event-enums'
import { MapEnums } from '~/platform/enums/map-enums'
import { RequestFailure } from '~/platform/requests/request-service'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { Edited, EditedSource } from './edited'
import type { EditedPlan, EditedPoi, EditedZone } from './edited-floor'
import { createNewId, findChangedItems, indexById } from './edited-list'
import { readPlan, withMetadata } from './edited-plan'
import { createFloorContent, isPoiChanged } from './floor-content'
import { findFloorSources, findLayerSources, type FloorSources } from './floor-sources'
import { describeFailure, describeInvalidNames, describeLayerQuestion, describePoiQuestion } from './floor-texts'
import { changePicture } from './sharper-drawing'

/** One floor while it is edited, for one opening of the editor. Whoever reads it is an `observer`. */
export interface FloorStore {
  readonly floorId: string
  /** The floor itself, by which it is exported and deleted. What it is drawn on is `plan`. */
  readonly floor: Floor | undefined
  /** All layers of the account; none where floors have a single plan. */
  readonly floorLayers: readonly FloorLayer[]
  /** The `settingId` of the layer on show. */
  readonly currentLayerId: string | undefined
  /** Whether employees see the floor on no layer at all. */
  readonly isAllLayersDisabled: boolean
  /** Whether the organisation has ways on its floors. */
  readonly isPathfindingEnabled: boolean

  /** While the floor, or another layer of it, is on its way. */
  readonly isLoading: boolean
  /** What couldn't be read. Nothing can be saved until `load` has it. */
  readonly failures: readonly FloorPart[]
  /** Reads the floor, and later on what is missing of it. Never rejects. */
  load(): Promise<void>
  /** Takes over what others do with the floor meanwhile. Answers how to stop. */
  follow(): () => void

  readonly plan: EditedPlan | undefined
  /** New ones come first, the newest before the others. */
  readonly pois: readonly EditedPoi[]
  readonly zones: readonly EditedZone[]
  /** The ways as one shape of many lines. */
  readonly path: PlanShape | undefined
  readonly theme: MapTheme | undefined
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
  /** Several take the same change. Zones follow by themselves. */
  changePois(ids: readonly string[], changes: Partial<EditedPoi>): void
  /** Each takes a place of its own, as when they are aligned. */
  movePois(shapes: ReadonlyMap<string, PlanShape>): void
  removePois(ids: readonly string[]): void
  changeZone(id: string, changes: Partial<EditedZone>): void
  removeZone(id: string): void
  changePath(path: PlanShape | undefined): void
  /** Nothing for "no longer the entrance". */
  changeEntrance(poiId: string | undefined): void

  readonly activeMenu: FloorMenu
  /** Clears the choice. Answers false when somebody would rather stay: before the ways, changed places are saved or dropped. */
  menuClick(menu: FloorMenu): Promise<boolean>
  /** The ids of chosen places, or of the chosen zone, in the order in which they were chosen. */
  readonly selection: readonly string[]
  /** With `isMore`, as with Ctrl, it comes to the others or leaves them. */
  select(id: string | undefined, isMore?: boolean): void

  /** What the next shape on the plan is for. */
  readonly drawing: FloorDrawing | undefined
  /** The place or zone whose corners are moved. */
  readonly shapeEditing: string | undefined
  /** One after the other is added, until `stopDrawing`. */
  onAddPoiClick(kind?: NewPoiKind): void
  onAddZoneClick(): void
  /** The next shape takes the place of this one's, be it a place or a zone. */
  onSetPoiPositionClick(id: string): void
  onEditShapeClick(id: string): void
  editPath(): void
  stopDrawing(): void
  /** Takes what was drawn. Answers the id of the place or zone; ways have none. */
  onFpeNewItem(geoJSON: PlanShape): string | undefined
  /** A place or a zone has other corners, or was moved. */
  onItemEditShapeEvent(id: string, geoJSON: PlanShape): void

  /** How many things differ from what is stored. */
  readonly changes: number
  readonly isDirty: boolean
  isMenuDirty(menu: FloorMenu): boolean
  isMenuInvalid(menu: FloorMenu): boolean
  /** What is wrong with the name of a place or a zone. */
  findNameFault(id: string): 'missing' | 'doubled' | undefined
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

export type FloorPart = 'floor' | 'pois' | 'zones' | 'path'

export type FloorMenu = 'info' | 'resources' | 'path' | 'zone' | 'floorPlan' | 'preview'

export interface NewPoiKind {
  type: string
  subType: string
}

export interface FloorDrawing {
  /** "trace" is an outline, "polygon" that of a zone. */
  fpeType: 'point' | 'trace' | 'polygon' | 'path'
  newItemType?: NewPoiKind
  /** Whose shape is drawn anew. */
  id?: string
}

const allParts: readonly FloorPart[] = ['floor', 'pois', 'zones', 'path']
const contentParts = allParts.filter((part) => part !== 'floor')

interface State {
  floor?: Floor
  floorLayers: readonly FloorLayer[]
  currentLayerId?: string
  theme?: MapTheme
  /** The floor on which the building's entrance is, if it is another. */
  entranceFloor?: Floor
  missing: readonly FloorPart[]
  isLoading: boolean
  isSaving: boolean
  activeMenu: FloorMenu
  selection: readonly string[]
  drawing?: FloorDrawing
  shapeEditing?: string
}

export function createFloorStore(floorId: string): FloorStore {
  const hasLayers = isMultiLayerPlanEnabled()
  const isPathfindingEnabled = bookingSwitches.isWayfindingEnabled() && floorplanHelper.getVersion() === 2
  const state = observable<State>(
    {
      floor: undefined,
      floorLayers: [],
      currentLayerId: undefined,
      theme: undefined,
      entranceFloor: undefined,
      missing: allParts,
      isLoading: false,
      isSaving: false,
      activeMenu: 'resources',
      selection: [],
      drawing: undefined,
      shapeEditing: undefined,
    },
    {},
    { deep: false },
  )
  const set = (changes: Partial<State>) => runInAction(() => void Object.assign(state, changes))
  const noTool = { drawing: undefined, shapeEditing: undefined }
  const content = createFloorContent((ids) => {
    const { drawing, shapeEditing } = state
    const rename = (id: string) => ids.get(id) ?? id
    set({
      selection: state.selection.map(rename),
      drawing: drawing?.id ? { ...drawing, id: rename(drawing.id) } : drawing,
      shapeEditing: shapeEditing && rename(shapeEditing),
    })
  })
  const { plan, pois, zones, ways, entrance } = content

  /** Of the layer on show. Whoever has waited for an answer looks whether it still is the same. */
  let sources: FloorSources | undefined
  let loading: Promise<void> | undefined
  let saving: Promise<boolean> | undefined
  let zoneRunningId = 1

  const findLayer = () => state.floorLayers.find(({ settingId }) => settingId === state.currentLayerId)

  async function readFloor(): Promise<EditedPlan> {
    const [floor, layers] = await Promise.all([
      mapApiService.getFloor(floorId),
      hasLayers ? mapApiService.getFloorLayers(floorId) : undefined,
    ])
    if (!floor) throw new Error('The floor does not exist.')
    const floorLayers = layers?.items ?? []
    set({ floor, floorLayers, currentLayerId: state.currentLayerId ?? floorLayers[0]?.settingId })
    const shown = hasLayers ? findLayer() : floor
    if (!shown) throw new Error('Floor Layers does not exists.')
    return readPlan(shown)
  }

  async function readPart<Value>(part: FloorPart, edited: Edited<Value>, source: Pick<EditedSource<Value>, 'read'>) {
    if (!state.missing.includes(part)) return
    const from = sources
    try {
      const read = await source.read()
      if (from !== sources) return
      edited.takeOver(read)
      set({ missing: state.missing.filter((one) => one !== part) })
    } catch {
      if (from === sources) notificationHelper.showError(describeFailure(part, hasLayers))
    }
  }

  async function readMissing(): Promise<void> {
    set({ isLoading: true })
    await readPart('floor', plan, { read: readFloor })
    const { floor, currentLayerId } = state
    if (floor && !state.missing.includes('floor')) {
      sources ??= currentLayerId ? findLayerSources(floor, currentLayerId, () => zones.now) : findFloorSources(floorId)
      const from = sources
      const areItemsMissing = state.missing.includes('pois') || state.missing.includes('zones')
      await Promise.all([
        mapService.getTheme(currentLayerId).then((theme) => from === sources && set({ theme })),
        readPart('pois', pois, from.pois),
        readPart('zones', zones, from.zones),
        readPart('path', ways, (isPathfindingEnabled && from.ways) || { read: async () => ({ path: undefined }) }),
        isPathfindingEnabled && readEntrance(from),
      ])
      if (from !== sources) return
      if (areItemsMissing) content.settleZones()
    }
    set({ isLoading: false })
  }

  /** Without an answer there is none. */
  async function readEntrance({ entrance: source }: FloorSources): Promise<void> {
    const from = sources
    const read = findLayer()?.id ? await Promise.resolve(source?.read()).catch(() => undefined) : undefined
    if (!read || from !== sources) return
    entrance.takeOver(read)
    const elsewhere = read.node?.floorId
    if (!elsewhere || elsewhere === floorId) return
    const floor = await mapApiService.getFloor(elsewhere).catch(() => null)
    if (from === sources) set({ entranceFloor: floor ?? undefined })
  }

  function load(): Promise<void> {
    const current = (loading ??= readMissing().finally(() => {
      if (loading === current) loading = undefined
    }))
    return current
  }

  function openLayer(settingId: string): Promise<void> {
    const layer = state.floorLayers.find((one) => one.settingId === settingId)
    if (!layer) return Promise.resolve()
    runInAction(() => {
      content.open(readPlan(layer))
      set({ ...noTool, currentLayerId: settingId, entranceFloor: undefined, missing: contentParts, selection: [] })
    })
    sources = undefined
    loading = undefined
    return load()
  }

  const isDirty = computed(() => [plan, pois, zones, ways, entrance].some((one) => one.isDirty))
  const changedPois = computed(() => {
    const stored = indexById(pois.stored)
    const { changed, removed } = findChangedItems({ before: pois.stored, after: pois.now })
    const isOwn = (poi: EditedPoi) => isPoiChanged(stored.get(poi.id) ?? noPoi, poi)
    return changed.filter(isOwn).length + removed.length
  })
  const changedZones = computed(() => {
    const { changed, removed } = findChangedItems({ before: zones.stored, after: zones.now })
    return changed.length + removed.length
  })
  const doubledNames = computed(() => {
    const names = zones.now.map(({ name }) => name.toLowerCase())
    return new Set(names.filter((name, index) => names.indexOf(name) !== index))
  })
  const invalidMenus = computed(() => [
    ...(pois.now.some(isNameless) ? ['resources'] : []),
    ...(zones.now.some(isNameless) || doubledNames.get().size > 0 ? ['zone'] : []),
  ])
  const isDisabled = () => !isDirty.get() || state.missing.length > 0 || invalidMenus.get().length > 0

  async function savePlan(from: FloorSources): Promise<void> {
    await plan.save({ read: readFloor, write: from.writePlan })
    const { floor: item } = state
    // Lists show floors as they are on the default layer.
    if (item && (!hasLayers || findLayer()?.isDefault)) {
      mapService.fireEvent({ type: FloorPlanUpdate, state: 'success', item })
    }
  }

  async function save(): Promise<boolean> {
    const from = sources
    if (!isDirty.get()) return true
    if (!from || isDisabled()) {
      if (invalidMenus.get().length > 0) notificationHelper.showWarning(describeInvalidNames())
      return false
    }
    set({ isSaving: true, shapeEditing: undefined })
    try {
      await content.save(from, () => savePlan(from))
      notificationHelper.showSuccess()
      return true
    } catch (reason) {
      // The request layer has told of the others.
      if (!(reason instanceof RequestFailure)) console.error('The floor could not be saved', reason)
      notificationHelper.showError()
      return false
    } finally {
      set({ isSaving: false })
    }
  }

  const saveClick = (): Promise<boolean> =>
    (saving ??= save().finally(() => {
      saving = undefined
    }))

  function dropUpload(): void {
    const { workspaceId } = plan.now
    if (workspaceId) workspaceService.deleteWorkspace(workspaceId).catch(() => {})
  }

  function cancelClick(): void {
    if (state.isSaving) return
    dropUpload()
    set({ ...noTool, selection: [] })
    if (!content.discard()) return
    // The last save may have arrived without an answer.
    set({ missing: [...new Set([...state.missing, ...contentParts])] })
    void load()
  }

  /** Before another layer comes. Answers whether nothing is left that could get lost. */
  async function onConfirmLayerChange(): Promise<boolean> {
    if (!isDirty.get()) return true
    const canBeSaved = !isDisabled()
    const isConfirmed = await modalService.ask({
      component: 'confirmationModal',
      size: 'sm',
      resolve: describeLayerQuestion(canBeSaved),
    })
    if (!isConfirmed) return false
    if (canBeSaved) return (await saveClick()) && !isDirty.get()
    cancelClick()
    return true
  }

  /** Answers whether the ways may come. */
  async function showUnsavedResourcesConfirmation(): Promise<boolean> {
    const question = modalService.open({ component: 'confirmationModal', size: 'sm', resolve: describePoiQuestion() })
    if (await question.result.catch(() => false)) {
      const isInvalid = invalidMenus.get().length > 0
      void saveClick()
      return !isInvalid
    }
    if (question.findWayOut() !== 'cancel') return false
    content.discardPois()
    return true
  }

  /** Gives a place or a zone another shape. */
  function reshape(id: string, geoJSON: PlanShape): void {
    const replace = <Item extends { id: string }>(items: readonly Item[]) =>
      items.map((item) => (item.id === id ? { ...item, geoJSON } : item))
    content.editItems(
      zones.now.some((zone) => zone.id === id) ? { zones: replace(zones.now) } : { pois: replace(pois.now) },
    )
  }

  function getNewZoneName(): string {
    const names = new Set(zones.now.map(({ name }) => name.toLowerCase()))
    let name
    do name = t('MAPS.EDITOR.NEW_ZONE', 'Zone {{number}}', { number: zoneRunningId++ })
    while (names.has(name.toLowerCase()))
    return name
  }

  const draw = (drawing: FloorDrawing) => set({ drawing, shapeEditing: undefined })

  return {
    floorId,
    isPathfindingEnabled,
    get floor() {
      return state.floor
    },
    get floorLayers() {
      return state.floorLayers
    },
    get currentLayerId() {
      return state.currentLayerId
    },
    get isAllLayersDisabled() {
      return hasLayers && !state.floorLayers.some(({ status }) => status?.toLowerCase() === Active)
    },
    get isLoading() {
      return state.isLoading
    },
    get failures() {
      if (state.isLoading) return []
      return state.missing.includes('floor') ? allParts.slice(0, 1) : state.missing
    },
    load,
    follow: () =>
      mapService.subscribe((event) => {
        if (event.type !== FloorUpdate || event.state !== 'success' || event.item.id !== floorId || !state.floor) return
        set({ floor: { ...state.floor, ...event.item } })
      }),

    get plan() {
      return state.missing.includes('floor') ? undefined : plan.now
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
    get theme() {
      return state.theme
    },
    get entrance() {
      const { node } = entrance.now
      if (!node) return undefined
      if (pois.now.some(({ id }) => id === node.id)) return { poiId: node.id }
      const { entranceFloor } = state
      return entranceFloor && { floorId: entranceFloor.id, floorName: entranceFloor.name }
    },

    changePlan: (changes) => plan.edit({ ...plan.now, ...changes }),
    changeMetadata: (changes) => plan.edit({ ...plan.now, metadata: withMetadata(plan.now.metadata, changes) }),
    async replaceDrawing(url, workspaceId) {
      const from = sources
      const { plan: next, convert } = await changePicture(plan.now, plan.stored, url)
      if (from !== sources) return true
      const move = <Item extends { geoJSON?: PlanShape | null }>(item: Item): Item =>
        item.geoJSON && convert ? { ...item, geoJSON: convert(item.geoJSON) } : item
      const isEmpty = ![...pois.now, ...zones.now].some(({ geoJSON }) => geoJSON) && !ways.now.path
      dropUpload()
      runInAction(() => {
        plan.edit({ ...next, workspaceId })
        content.editItems({ pois: pois.now.map(move), zones: zones.now.map(move) })
        if (ways.now.path && convert) ways.edit({ path: convert(ways.now.path) })
      })
      return isEmpty || convert !== undefined
    },
    changePois(ids, changes) {
      const chosen = new Set(ids)
      content.editItems({ pois: pois.now.map((poi) => (chosen.has(poi.id) ? { ...poi, ...changes } : poi)) })
    },
    movePois: (shapes) =>
      content.editItems({
        pois: pois.now.map((poi) => {
          const geoJSON = shapes.get(poi.id)
          return geoJSON ? { ...poi, geoJSON } : poi
        }),
      }),
    removePois(ids) {
      const gone = new Set(ids)
      runInAction(() => {
        content.editItems({ pois: pois.now.filter(({ id }) => !gone.has(id)) })
        if (gone.has(entrance.now.node?.id ?? '')) entrance.edit({ node: undefined })
        set({ ...noTool, selection: state.selection.filter((id) => !gone.has(id)) })
      })
    },
    changeZone: (id, changes) =>
      content.editItems({ zones: zones.now.map((zone) => (zone.id === id ? { ...zone, ...changes } : zone)) }),
    removeZone: (id) =>
      runInAction(() => {
        content.editItems({ zones: zones.now.filter((zone) => zone.id !== id) })
        set({ ...noTool, selection: state.selection.filter((one) => one !== id) })
      }),
    changePath: (path) => ways.edit({ path }),
    changeEntrance: (poiId) => entrance.edit({ node: poiId ? { floorId, id: poiId } : undefined }),

    get activeMenu() {
      return state.activeMenu
    },
    async menuClick(menu) {
      if (menu === 'path' && changedPois.get() > 0 && !(await showUnsavedResourcesConfirmation())) return false
      set({ ...noTool, activeMenu: menu, selection: [] })
      return true
    },
    get selection() {
      return state.selection
    },
    select(id, isMore = false) {
      const { activeMenu, selection, shapeEditing } = state
      const others = selection.filter((one) => one !== id)
      const isAdded = isMore && activeMenu !== 'zone'
      const isChosen = id !== undefined && !(isAdded && others.length < selection.length)
      set({
        // Whoever looks at the floor as others see it can begin to change it by a tap.
        activeMenu: activeMenu === 'preview' ? 'resources' : activeMenu,
        selection: [...(isAdded ? others : []), ...(isChosen ? [id] : [])],
        shapeEditing: shapeEditing === id ? shapeEditing : undefined,
      })
    },

    get drawing() {
      return state.drawing
    },
    get shapeEditing() {
      return state.shapeEditing
    },
    onAddPoiClick: (newItemType = { type: 'Room', subType: 'Room' }) =>
      draw({ fpeType: findShape(newItemType), newItemType }),
    onAddZoneClick: () => draw({ fpeType: 'polygon' }),
    onSetPoiPositionClick(id) {
      const poi = pois.now.find((one) => one.id === id)
      draw({ fpeType: poi ? findShape(poi) : 'polygon', id })
    },
    onEditShapeClick: (id) => set({ drawing: undefined, shapeEditing: id }),
    editPath: () => draw({ fpeType: 'path' }),
    stopDrawing: () => set(noTool),
    onFpeNewItem(geoJSON) {
      const { drawing } = state
      if (!drawing) return undefined
      const { fpeType, id = createNewId(), newItemType } = drawing
      if (fpeType === 'path') {
        ways.edit({ path: geoJSON })
        set(noTool)
        return undefined
      }
      if (drawing.id) {
        reshape(id, geoJSON)
        set(noTool)
      } else if (newItemType) {
        content.editItems({ pois: [createPoi(id, newItemType, geoJSON), ...pois.now] })
      } else {
        content.editItems({ zones: [{ id, name: getNewZoneName(), geoJSON }, ...zones.now] })
      }
      return id
    },
    onItemEditShapeEvent: reshape,

    get changes() {
      const others = [plan, ways, entrance].filter((one) => one.isDirty).length
      // Of a save that failed in between, only the zones of places may be left.
      return changedPois.get() + changedZones.get() + others || Number(isDirty.get())
    },
    get isDirty() {
      return isDirty.get()
    },
    isMenuDirty: (menu) =>
      (menu === 'resources' && changedPois.get() > 0) ||
      (menu === 'zone' && changedZones.get() > 0) ||
      (menu === 'path' && (ways.isDirty || entrance.isDirty)) ||
      (menu === 'floorPlan' && plan.isDirty),
    isMenuInvalid: (menu) => invalidMenus.get().includes(menu),
    findNameFault(id) {
      const zone = zones.now.find((one) => one.id === id)
      const item = zone ?? pois.now.find((one) => one.id === id)
      if (!item) return undefined
      if (isNameless(item)) return 'missing'
      return zone && doubledNames.get().has(zone.name.toLowerCase()) ? 'doubled' : undefined
    },
    get saveDisabled() {
      return isDisabled()
    },
    get isSaving() {
      return state.isSaving
    },
    saveClick,
    cancelClick,
    async onLayerChange(settingId) {
      if (settingId === state.currentLayerId) return true
      await saving
      if (!(await onConfirmLayerChange())) return false
      await openLayer(settingId)
      return true
    },
    async onSaveFloorName(name) {
      try {
        await mapService.updateFloor({ id: floorId, name })
      } catch (failure) {
        notificationHelper.showError(t('MAPS.ERRORS.FLOOR_NAME', 'Error updating the floor name.'))
        throw failure
      }
      if (state.floor) set({ floor: { ...state.floor, name } })
      if (!hasLayers) plan.takeOver({ ...plan.stored, name })
    },
  }
}

const { FloorPlanUpdate, FloorUpdate } = ConsoleEventEnums.Maps
const { Active } = MapEnums.LayerSettings.Status

const noPoi: EditedPoi = { id: '', name: '', type: '' }

const isNameless = ({ name }: { name: string }) => name.trim() === ''

/** Desks and rooms have an outline; a lift or a printer is a point. */
const findShape = ({ type }: { type: string }) => (type === 'POI' ? 'point' : 'trace')

/** Rooms and desks can be booked at once. */
const createPoi = (id: string, { type, subType }: NewPoiKind, geoJSON: PlanShape): EditedPoi => ({
  id,
  name: translateMapsPoi(subType) ?? subType,
  type,
  subType,
  geoJSON,
  ...(type !== 'POI' && { isBookable: true, calendarResource: { calendarProviderType: 'OrvantiReservation' } }),
})
