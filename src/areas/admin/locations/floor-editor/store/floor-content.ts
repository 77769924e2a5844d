import { runInAction } from 'mobx'
import type { PlanShape } from '~/data/maps/map-item'
import { byField, type Change } from '~/platform/changes'
import { isDeepEqual } from '~/platform/equality'
import { escapeHtml } from '~/platform/texts/markup'
import { readableName } from '~/platform/texts/names'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { isRecordChanged } from './edited'
import type { EditedPlan, EditedPoi, EditedZone } from './edited-floor'
import { createEditedList, outlineOf } from './edited-list'
import { createEditedPlan } from './edited-plan'
import type { FloorSources } from './floor-sources'
import { createPictureShift } from './picture-shift'
import { compareDrawings, type Convert, type PictureChange } from './sharper-drawing'
import { createEditedEntrance, createEditedWays, type Ways } from './ways'
import { isZoneManual, type PlanItems, setPOIZones } from './zones-of-places'

export type FloorContent = ReturnType<typeof createFloorContent>

/** All that lies on one plan while it is edited. `onStored` hears the ids that the server gives to new records. */
export function createFloorContent(onStored: (ids: ReadonlyMap<string, string>) => void) {
  const plan = createEditedPlan()
  const ways = createEditedWays()
  const entrance = createEditedEntrance()
  const pois = createEditedList<EditedPoi>({
    keyOf: outlineOf,
    join: byField({ metadata: byField() }),
    recall: recallPhoto,
    onStored(ids) {
      const { node } = entrance.now
      const id = node && ids.get(node.id)
      if (id) entrance.edit({ node: { ...node, id } })
      onStored(ids)
    },
    onGone: (changes) => tellGone(changes.filter(({ before, after }) => isPoiChanged(shift.carry(before), after))),
  })
  const zones = createEditedList<EditedZone>({
    keyOf: ({ name }) => name.toLowerCase(),
    onStored(ids) {
      pois.edit(
        pois.now.map((poi) => {
          const zoneId = ids.get(poi.zoneId ?? '')
          return zoneId ? { ...poi, zoneId } : poi
        }),
      )
      onStored(ids)
    },
    onGone: (changes) => tellGone(changes.filter(({ before, after }) => isRecordChanged(shift.carry(before), after))),
  })
  /** The zones as they were when the places were stored. */
  let zonesOfStored: readonly EditedZone[] = []
  const shift = createPictureShift()

  /** Places follow their zones, whichever of the two has changed. */
  const editItems = (items: Partial<PlanItems>) =>
    runInAction(() => {
      if (items.zones) zones.edit(items.zones)
      const now = { pois: items.pois ?? pois.now, zones: zones.now }
      pois.edit(setPOIZones({ pois: pois.stored, zones: zonesOfStored }, now))
    })

  /** After places and zones have been read together. */
  const settleZones = () => {
    zonesOfStored = zones.stored
    editItems({})
  }

  /** Reads what lies on the plan. Where it lies on another picture than one's own changes, `convert` brings it there. */
  async function readItems(sources: FloorSources, convert?: Convert): Promise<void> {
    const carry = convert && carryBy(convert)
    const [readZones, readPois, readWays] = await Promise.all([
      sources.zones.read(),
      sources.pois.read(),
      sources.ways?.read(),
    ])
    runInAction(() => {
      zones.takeOver(readZones, carry?.items)
      pois.takeOver(readPois, carry?.items)
      if (readWays) ways.takeOver(readWays, carry?.ways)
      settleZones()
    })
  }

  /**
   * Two people, one of whom replaces the drawing. Called when the plan has been read, with how it was before: from then on
   * everything that somebody has drawn lies on the same one.
   */
  async function sharePicture({ before: earlier, after }: Change<EditedPlan>, sources: FloorSources): Promise<void> {
    const isOwn = isOtherPicture(plan.stored, plan.now)
    // One's own has arrived already, without an answer.
    if (!isOwn && isOtherPicture(earlier, after)) return
    const convert = await (isOwn ? compareDrawings(plan.stored, plan.now) : compareDrawings(earlier, plan.stored))
    if (convert === 'same') return
    // What others have drawn until now lies on the one that is about to go.
    if (isOwn) return convert === 'elsewhere' ? undefined : readItems(sources, convert)
    if (convert === 'elsewhere') {
      await readItems(sources)
      throw replacedDrawing
    }
    const carry = carryBy(convert)
    runInAction(() => {
      zones.follow(carry.items)
      pois.follow(carry.items)
      ways.follow(carry.ways)
      zonesOfStored = carry.items(zonesOfStored)
    })
  }

  return {
    plan,
    pois,
    zones,
    ways,
    entrance,
    carry: shift.carry,
    editItems,
    settleZones,

    /** Begins with another plan, of which nothing else has been read yet. */
    open(stored: EditedPlan): void {
      plan.reset(stored)
      pois.reset([])
      zones.reset([])
      ways.reset({ path: undefined })
      entrance.reset({ node: undefined })
      shift.clear()
      zonesOfStored = []
    },

    /** Answers whether everything on it is where it was. */
    replacePicture({ plan: next, convert }: PictureChange): boolean {
      const { path } = ways.now
      const isBare = !path && ![...pois.now, ...zones.now].some(({ geoJSON }) => geoJSON)
      runInAction(() => {
        plan.edit(next)
        if (!convert) return
        const carry = carryBy(convert)
        shift.add(convert)
        editItems({ pois: carry.items(pois.now), zones: carry.items(zones.now) })
        ways.edit(carry.ways(ways.now))
      })
      return isBare || convert !== undefined
    },

    /** Answers whether it should be read again. */
    discard: (): boolean =>
      runInAction(() => {
        shift.clear()
        return [plan, zones, pois, ways, entrance].map((one) => one.discard()).includes(true)
      }),

    /** Places only. They follow the zones as those are drawn now. */
    discardPois(): void {
      const { node } = entrance.now
      pois.discard()
      editItems({ pois: pois.now.map(shift.carry) })
      if (node && !pois.now.some(({ id }) => id === node.id)) entrance.discard()
    },

    /**
     * The drawing first, then zones, then the places in them, with the ways beside. The entrance comes last, since a new
     * place has no id before. What has been stored counts as stored, also when something after it fails. `savePlan` calls
     * what it is given as soon as it has read the plan.
     */
    async save(
      sources: FloorSources,
      savePlan: (settle: () => Promise<void>) => Promise<void>,
      areNamesValid: () => boolean,
    ): Promise<void> {
      const change = { before: plan.stored, after: plan.now }
      await savePlan(() => sharePicture(change, sources))
      async function saveItems() {
        if (!zones.isDirty && !pois.isDirty) return
        await zones.save(sources.zones, () => {
          if (!areNamesValid()) throw new Error('Somebody else has a zone of this name now.')
        })
        await pois.save(sources.pois, () => editItems({}))
        settleZones()
      }
      const saveWays = async () => sources.ways && ways.isDirty && ways.save(sources.ways)
      // Both have ended before anybody can try again.
      const ends = await Promise.allSettled([saveItems(), saveWays()])
      const failed = ends.find((end) => end.status === 'rejected')
      if (failed) throw failed.reason
      shift.clear()
      if (sources.entrance && entrance.isDirty) await entrance.save(sources.entrance)
    },
  }
}

/** Why nothing was saved: somebody else has put in a drawing on which nobody can tell where one's own changes belong. */
export const replacedDrawing = new Error('The drawing is another one now.')

const isOtherPicture = (before: EditedPlan, after: EditedPlan) => before.floorPlanUrl !== after.floorPlanUrl

const carryBy = (convert: Convert) => ({
  items: <Item extends { geoJSON?: PlanShape | null }>(items: readonly Item[]): readonly Item[] =>
    items.map((item) => (item.geoJSON ? { ...item, geoJSON: convert(item.geoJSON) } : item)),
  ways: ({ path }: Ways): Ways => ({ path: path && convert(path) }),
})

/** Whether somebody has changed more of a place than the zone that is found for it. */
export const isPoiChanged = (before: EditedPoi, after: EditedPoi): boolean =>
  before !== after && isRecordChanged(withoutFoundZone(before), withoutFoundZone(after))

const withoutFoundZone = (poi: EditedPoi) => ({
  ...poi,
  zoneId: isZoneManual(poi) ? poi.zoneId : undefined,
  zoneName: undefined,
})

/** A photo whose answer got lost has arrived if there is another one now. */
const recallPhoto = (before: EditedPoi, sent: EditedPoi, read: EditedPoi): EditedPoi =>
  sent.mediaAssets?.some(({ workspaceUrl }) => workspaceUrl) && !isDeepEqual(before.mediaAssets, read.mediaAssets)
    ? { ...before, mediaAssets: sent.mediaAssets }
    : before

function tellGone(changes: readonly Change<EditedPoi | EditedZone>[]): void {
  if (changes.length === 0) return
  const names = arrayToLabel(changes.map(({ before }) => `<b>${escapeHtml(readableName(before.name))}</b>`))
  notificationHelper.showWarning(
    t('MAPS.EDITOR.REMOVED_MEANWHILE', 'Somebody else has removed {{names}} meanwhile, with what you changed there.', {
      names,
    }),
  )
}
