import type { Floor } from '~/data/maps/floor'
import type { FloorLayer } from '~/data/maps/floor-layer'
import type { MapMetadata } from '~/data/maps/map-item'
import { byField, type Change, repeatChange } from '~/platform/changes'
import { MapEnums } from '~/platform/enums/map-enums'
import { emptyGuid, isEmpty } from '~/platform/guids'
import { createEdited, type Edited, isRecordChanged } from './edited'
import type { EditedPlan } from './edited-floor'

const noPlan: EditedPlan = { metadata: {} }

export const createEditedPlan = (): Edited<EditedPlan> => createEdited(noPlan, mergePlans, isRecordChanged)

export const readPlan = ({ metadata, floorPlanContentId, floorPlanUrl, ...more }: Floor | FloorLayer): EditedPlan => ({
  metadata: metadata ?? {},
  status: 'status' in more ? more.status : undefined,
  floorPlanContentId: isEmpty(floorPlanContentId) ? null : floorPlanContentId,
  floorPlanUrl: floorPlanUrl || null,
})

const { FloorPlanHeight, FloorPlanWidth } = MapEnums.FloorMetadata

/** The empty id takes the picture away. Without one, the plan has no size. */
export function writeDrawing({ before, after }: Change<EditedPlan>) {
  const { floorPlanContentId, floorPlanUrl, metadata } = after
  const isRemoved = before.floorPlanContentId && !floorPlanContentId && !floorPlanUrl
  return {
    metadata: isRemoved ? withMetadata(metadata, { [FloorPlanWidth]: null, [FloorPlanHeight]: null }) : metadata,
    floorPlanContentId: isRemoved ? emptyGuid() : (floorPlanContentId ?? undefined),
    floorPlanUrl: floorPlanUrl ?? undefined,
  }
}

/** A key with null goes. */
export const withMetadata = (metadata: MapMetadata, changes: MapMetadata): MapMetadata =>
  Object.fromEntries(Object.entries({ ...metadata, ...changes }).filter(([, value]) => value !== null))

/** Each key of the metadata goes by itself, but a picture goes as a whole. */
function mergePlans(
  read: EditedPlan,
  { before, after }: Change<EditedPlan>,
  unsure: EditedPlan | undefined,
): Change<EditedPlan> {
  // An upload whose answer got lost is the new picture. Sent again, it would be stored twice.
  const hasArrived = unsure && !unsure.floorPlanContentId && read.floorPlanContentId !== before.floorPlanContentId
  const earlier = hasArrived ? { ...before, ...pictureOf(unsure) } : before
  const merged = repeatChange(read, { before: earlier, after }, byField({ metadata: byField() }))
  const picture = pictureOf(isRecordChanged(pictureOf(earlier), pictureOf(after)) ? after : read)
  return { before: read, after: { ...merged, ...picture } }
}

const pictureOf = ({ floorPlanContentId, floorPlanUrl, workspaceId }: EditedPlan) => ({
  floorPlanContentId,
  floorPlanUrl,
  workspaceId,
})
