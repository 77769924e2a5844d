import { observable, runInAction } from 'mobx'
import { findPlaceChanges } from '~/data/reservations/places/place-changes'
import type { MapEdit } from '~/data/reservations/places/place-on-map'
import { savePlace } from '~/data/reservations/places/place-saving'
import { resourceAdministrationClient } from '~/data/reservations/places/resource-administration-client'
import { resourceClient } from '~/data/reservations/places/resource-client'
import type { Resource } from '~/data/reservations/places/resource'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { findChangedFields } from '~/platform/changes'
import { latest } from '~/platform/requests/task'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { inheritFrom, pickInherited } from './inherited-settings'
import { blankPlace } from './new-place'

/** One place while somebody changes it, or makes it. Its records are replaced, never changed in place. */
export interface PlaceEditor {
  /** As it was read, or saved last. */
  readonly saved: Resource
  /** As people want it. */
  readonly place: Resource
  readonly onMap: MapEdit
  /** Without one, it isn't stored yet. */
  readonly isNew: boolean
  readonly isChanged: boolean
  /** Nothing is missing. */
  readonly isComplete: boolean
  readonly isSaving: boolean
  change(changed: Partial<Resource>): void
  /** Undefined for what is as before. */
  changeOnMap(changed: MapEdit): void
  /** Puts it into a floor or a location. What holds there follows. */
  move(to: ChosenNetwork): Promise<void>
  /** Only some may book it. Until they are named, it can't be saved. */
  isForSomeOnly: boolean
  /** A picture is on its way. */
  isUploading: boolean
  /** Nothing when it failed, and people know why. */
  save(): Promise<Resource | undefined>
}

type State = Pick<PlaceEditor, 'saved' | 'place' | 'onMap' | 'isSaving'>

/** `onCreated` hears of a new place as soon as it is stored, even if its photo isn't yet. */
export function createPlaceEditor(read: Resource, onCreated?: (place: Resource) => void): PlaceEditor {
  const state = observable<State>({ saved: read, place: read, onMap: {}, isSaving: false }, {}, { deep: false })
  const set = (changed: Partial<State>) => runInAction(() => void Object.assign(state, changed))
  const change = (changed: Partial<Resource>) => set({ place: { ...state.place, ...changed } })
  const readParent = latest((id: string) => resourceClient.getResource(id))

  async function getInheritedRulesAndPermissions({ networkId, floorId }: Resource): Promise<void> {
    readParent.cancel()
    if (networkId === state.saved.networkId && floorId === state.saved.floorId && state.saved.id) {
      change(pickInherited(state.saved))
      return
    }
    const parentId = floorId ?? networkId
    if (!parentId) return
    try {
      const parent = await readParent(parentId)
      if (parent) change(inheritFrom(parent))
    } catch {
      notificationHelper.showError(
        t('RESERVATIONS.PLACE.PARENT_NOT_READ', 'Failed to get the parent reservation rules'),
      )
    }
  }

  async function create(after: Resource): Promise<Resource> {
    const wanted = findPlaceChanges(blankPlace, { before: blankPlace, after })
    const created = await resourceAdministrationClient.createResource(wanted)
    if (!created) throw new Error('The server has made no place.')
    set({ saved: created, place: { ...created, ...pickInherited(after) } })
    onCreated?.(created)
    return created
  }

  const editor: PlaceEditor = observable<PlaceEditor>(
    {
      // Whoever takes out the last of them doesn't open it to everybody.
      isForSomeOnly:
        read.accessControlPermissionSetting === 'Explicit' && Boolean(read.accessControlPermissions?.length),
      isUploading: false,
      get saved() {
        return state.saved
      },
      get place() {
        return state.place
      },
      get onMap() {
        return state.onMap
      },
      get isNew() {
        return !state.saved.id
      },
      get isChanged() {
        const { saved: before, place: after, onMap } = state
        return hasFields(onMap) || hasFields(findPlaceChanges(before, { before, after }))
      },
      get isComplete() {
        const { name, networkId, provider, providerCalendar, accessControlPermissions = [] } = state.place
        const hasLocation = !editor.isNew || Boolean(networkId)
        const isCalendarKnown = !providerCalendar || Boolean(provider?.id && providerCalendar.calendarId.trim())
        const isSomebodyNamed = !editor.isForSomeOnly || accessControlPermissions.length > 0
        return Boolean(name.trim()) && hasLocation && isCalendarKnown && isSomebodyNamed && !editor.isUploading
      },
      get isSaving() {
        return state.isSaving
      },
      change,
      changeOnMap: (changed) => set({ onMap: findChangedFields<MapEdit>({}, { ...state.onMap, ...changed }) }),
      async move({ id, name, networkId = id, networkName = name, floorId, floorName }) {
        const { saved } = state
        const isBack = networkId === saved.networkId && floorId === saved.floorId
        change({ networkId, networkName, floorId, floorName, zoneId: isBack ? saved.zoneId : undefined })
        await getInheritedRulesAndPermissions(state.place)
      },
      async save() {
        if (state.isSaving) return undefined
        set({ isSaving: true })
        let after = { ...state.place, name: state.place.name.trim() }
        try {
          if (editor.isNew) after = await create(after)
          const onMap = hasFields(state.onMap) ? state.onMap : undefined
          return await savePlace({ before: state.saved, after, onMap, onStored: () => set({ saved: after }) })
        } catch (reason) {
          tellFailure(reason)
          return undefined
        } finally {
          set({ isSaving: false })
        }
      },
    },
    {},
    { deep: false },
  )
  if (!read.id) void getInheritedRulesAndPermissions(read)
  return editor
}

const hasFields = (changes: object) => Object.keys(changes).length > 0
