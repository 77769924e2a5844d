import { observer } from 'mobx-react-lite'
import { Layers } from 'lucide-react'
import { type ComponentType, useDeferredValue, useMemo } from 'react'
import { translateMapsPoi, translatePlaceType } from '~/data/maps/place-kinds'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { Tree } from '~/kit/lists/tree/tree'
import { TreeSkeleton } from '~/kit/lists/tree/tree-skeleton'
import { wideStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { nameLayer } from '~/parts/floor-plan/layer-selector-dialog'
import { LoadFailure } from '~/parts/screens/load-failure'
import { modalService } from '~/platform/dialogs'
import { byName } from '~/platform/texts/order'
import { t } from '~/platform/texts/texts'
import { MapFloorPlan } from './drawing/floor-plan-panel'
import type { EditorView } from './editor-view'
import { MapFloorInfo } from './floor-info'
import { describeEntrance } from './plan/building-entrance'
import { failureTexts } from './plan/plan-notes'
import type { EditedPoi } from './store/edited-floor'
import type { FloorPart } from './store/floor-reading'
import type { FloorStore } from './store/floor-store'

interface Props {
  store: FloorStore
  view: EditorView
}

/** What the open menu is about: a list of what is on the floor, or facts to change. */
export const EditorList = observer(function EditorList({ store, view }: Props) {
  const List = lists[store.activeMenu]
  return (
    <div className={wideStack}>
      {store.floorLayers.length > 1 && <MapLayerSelector store={store} view={view} />}
      {store.isLoading ? <TreeSkeleton /> : List && <List store={store} view={view} />}
    </div>
  )
})

/** Each layer has places, zones and a drawing of its own. */
const MapLayerSelector = observer(function MapLayerSelector({ store, view }: Props) {
  const { floorLayers: layers, currentLayerId: currentLayer } = store
  const choose = async () => {
    const chosen = await modalService.ask({
      component: 'mapLayerSelectorModal',
      size: 'sm',
      resolve: { model: { layers, currentLayer } },
    })
    if (!chosen || chosen === currentLayer || !(await view.defaultView.settle())) return
    if (await store.onLayerChange(chosen)) view.closeList()
  }
  return (
    <Button category="blind" size="small" fullWidth icon={Layers} dropdown onClick={() => void choose()}>
      {nameLayer(layers.find(({ settingId }) => settingId === currentLayer)?.name ?? '')}
    </Button>
  )
})

/** A kind with its places, or a place. */
interface PlaceNode {
  id: string
  name: string
  places?: readonly PlaceNode[]
  isHeading?: boolean
}

/** By kind. Above them stand those that wait to be drawn. Whoever types a name doesn't wait until thousands are in order. */
const PlaceList = observer(function PlaceList({ store, view }: Props) {
  const pois = useDeferredValue(store.pois)
  const nodes = useMemo(() => groupPlaces(pois), [pois])
  const { selection } = store
  const { isChoosingMore } = view.state
  // One line can be marked, so several are ticked.
  const hasBoxes = isChoosingMore || selection.length > 1
  if (pois.length === 0)
    return (
      <Nothing store={store} part="pois">
        {t('MAPS.EDITOR.NO_PLACES', 'Add the first room or desk on the plan.')}
      </Nothing>
    )
  return (
    <Tree<PlaceNode>
      aria-label={t('MAPS.EDITOR.PLACES', 'Places')}
      nodes={nodes}
      childrenOf={({ places }) => places}
      openLevels={0}
      selectedId={selection.at(-1)}
      isTicked={hasBoxes ? ({ id, places }) => (places ? undefined : selection.includes(id)) : undefined}
      onTick={({ id }) => store.select(id, true)}
      onSelect={({ id }) => {
        const isDrawn = store.pois.find((poi) => poi.id === id)?.geoJSON
        store.select(id, isChoosingMore)
        if (!isChoosingMore) view.closeList()
        if (isDrawn) view.showItem(id)
        else if (!isChoosingMore) store.onSetPoiPositionClick(id)
      }}
    />
  )
})

function groupPlaces(pois: readonly EditedPoi[]): PlaceNode[] {
  const waiting = pois.filter(({ geoJSON }) => !geoJSON)
  const kinds = new Map<string, EditedPoi[]>()
  for (const poi of pois) {
    const kind = translateMapsPoi(poi.subType) ?? translatePlaceType(poi.type)
    if (!poi.geoJSON) continue
    const places = kinds.get(kind)
    if (places) places.push(poi)
    else kinds.set(kind, [poi])
  }
  return [
    ...(waiting.length > 0 ? [nodeOf(t('MAPS.EDITOR.NOT_DRAWN', 'Not on the plan yet'), waiting)] : []),
    ...[...kinds].toSorted(([one], [other]) => one.localeCompare(other)).map(([kind, places]) => nodeOf(kind, places)),
  ]
}

const nodeOf = (kind: string, places: readonly EditedPoi[]): PlaceNode => ({
  id: `kind ${kind}`,
  name: `${kind} · ${places.length}`,
  isHeading: true,
  places: places.map(({ id, name }) => ({ id, name })).toSorted(byName),
})

const ZoneList = observer(function ZoneList({ store, view }: Props) {
  const zones = useDeferredValue(store.zones)
  const { selection } = store
  if (zones.length === 0) {
    return (
      <Nothing store={store} part="zones">
        {t('MAPS.EDITOR.NO_ZONES', 'A zone is an area with desks that belong together, such as a team’s.')}
      </Nothing>
    )
  }
  return (
    <Tree<PlaceNode>
      aria-label={t('MAPS.EDITOR.ZONES', 'Zones')}
      nodes={zones.map(({ id, name }) => ({ id, name })).toSorted(byName)}
      childrenOf={() => undefined}
      selectedId={selection[0]}
      onSelect={({ id }) => {
        store.select(id)
        view.closeList()
        view.showItem(id)
      }}
    />
  )
})

const Entrance = observer(function Entrance({ store }: Props) {
  const { entrance } = store
  return (
    <div className={wideStack}>
      <h2 className={text.heading6}>{t('MAPS.EDITOR.ENTRANCE', 'Entrance')}</h2>
      <p className={soft}>
        {t(
          'MAPS.EDITOR.ENTRANCE_HINT',
          'Walks through the building begin there. Tap a place on the plan to choose it.',
        )}{' '}
        {describeEntrance(store)}
      </p>
      {entrance && 'poiId' in entrance && (
        <Button category="blind" size="small" onClick={() => store.changeEntrance(undefined)}>
          {t('MAPS.EDITOR.NO_ENTRANCE', 'No longer the entrance')}
        </Button>
      )}
    </div>
  )
})

interface NothingProps extends Pick<Props, 'store'> {
  part: FloorPart
  children: string
}

/** A list that couldn't be read isn't empty. */
const Nothing = observer(function Nothing({ store, part, children }: NothingProps) {
  if (!store.failures.includes(part)) return <EmptyState text={children} />
  return <LoadFailure text={failureTexts[part]()} onTryAgain={() => void store.load()} />
})

const lists: Partial<Record<FloorStore['activeMenu'], ComponentType<Props>>> = {
  resources: PlaceList,
  zone: ZoneList,
  path: Entrance,
  floorPlan: MapFloorPlan,
  info: MapFloorInfo,
}
