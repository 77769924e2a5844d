import { Trash2, X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReactNode } from 'react'
import { useFocusVisible } from 'react-aria/useFocusVisible'
import { translateMapsPoi } from '~/data/maps/place-kinds'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { FoldingSection } from '~/kit/layout/folding-section'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { Thumbnail } from '~/kit/media/thumbnail'
import { grow, wideStack } from '~/kit/styles/arranging.css'
import { cutOff, soft, text } from '~/kit/styles/text.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { imagePreview } from '~/platform/requests/media-addresses'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import { MapPoiDisplayProperties } from './display-properties'
import { DefaultViewFields } from './drawing/default-view-fields'
import type { EditorView } from './editor-view'
import * as styles from './editor.css'
import { findRoomPhoto } from './place/place-changes'
import { MapPoiEditorBatch } from './place/place-batch-editor'
import { MapPoiEditor } from './place/place-editor'
import { isNewId } from './store/edited-list'
import type { FloorStore } from './store/floor-store'
import { MapZoneEditor } from './zone-editor'

interface Props {
  store: FloorStore
  view: EditorView
}

/** What is chosen on the plan, to be changed. On a desk its place stays, so that the plan never moves. */
export const EditorProperties = observer(function EditorProperties({ store, view }: Props) {
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const { activeMenu, selection } = store
  const isEditingView = view.defaultView.state.isEditing
  const canChoose = activeMenu === 'resources' || activeMenu === 'zone'
  const isEmpty = !isEditingView && selection.length === 0
  const { isChoosingMore } = view.state
  if (!isEditingView && !(canChoose && store.floor)) return null
  // While somebody draws on a phone, the plan needs the room.
  if (!isDesk && ((isEmpty && !isChoosingMore) || store.drawing)) return null
  return (
    <aside
      aria-label={t('MAPS.EDITOR.PROPERTIES', 'What you have chosen')}
      className={`${styles.chosen} ${isChoosingMore ? styles.steady : ''}`}
    >
      {isEditingView ? (
        <DefaultViewFields defaultView={view.defaultView} />
      ) : isEmpty ? (
        <EmptyState text={t('MAPS.EDITOR.CHOOSE', 'Choose something on the plan or in the list to change it.')} />
      ) : activeMenu === 'zone' ? (
        <ChosenZone store={store} view={view} />
      ) : (
        <ChosenPlaces store={store} view={view} />
      )}
    </aside>
  )
})

const ChosenPlaces = observer(function ChosenPlaces({ store, view }: Props) {
  const { selection, pois, plan, floor } = store
  const leaveName = useLeavingName(store, view)
  const places = selection.flatMap((id) => pois.find((poi) => poi.id === id) ?? [])
  const [place] = places
  if (!place) return null
  const remove = () => store.removePois(selection)
  if (places.length > 1) {
    return (
      <Chosen
        store={store}
        view={view}
        name={t('MAPS.EDITOR.SEVERAL', '{{number}} places', { number: places.length })}
        onItemDelete={remove}
      >
        <MapPoiEditorBatch
          places={places}
          zones={store.zones.filter(({ id }) => !isNewId(id))}
          onChange={(change) => store.changePois(selection, change)}
          onMove={store.movePois}
        />
      </Chosen>
    )
  }
  const photo = findRoomPhoto(place)
  return (
    <Chosen
      store={store}
      view={view}
      name={place.name}
      kind={translateMapsPoi(place.subType)}
      picture={photo?.workspaceUrl ?? imagePreview(photo?.contentId)}
      icon={translateMapsPoi(place.subType, 'icon')}
      onItemDelete={remove}
    >
      <MapPoiEditor
        key={place.id}
        place={place}
        zones={store.zones}
        buildingId={floor?.buildingId}
        onChange={(changes) => store.changePois([place.id], changes)}
        onNamed={leaveName}
      />
      {plan && (
        <FoldingSection title={t('MAPS.EDITOR.DISPLAY', 'On the plan')}>
          <MapPoiDisplayProperties
            item={place}
            onChange={(changes) => store.changePois([place.id], changes)}
            onSetPositionClick={() => store.onSetPoiPositionClick(place.id)}
          />
        </FoldingSection>
      )}
    </Chosen>
  )
})

/** Ten desks need ten names. Whoever draws by keys stays on the plan. */
function useLeavingName(store: Props['store'], view: Props['view']) {
  const hasMouse = useMediaQuery(mediaQueries.hoverEnabled)
  const { isFocusVisible: usesKeys } = useFocusVisible()
  if (!store.drawing || !hasMouse || usesKeys) return undefined
  return (isLast: boolean) => {
    if (isLast) store.stopDrawing()
    view.focusPlan()
  }
}

const ChosenZone = observer(function ChosenZone({ store, view }: Props) {
  const leaveName = useLeavingName(store, view)
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const zone = store.zones.find(({ id }) => id === store.selection[0])
  if (!zone) return null
  const { id } = zone
  return (
    <Chosen
      store={store}
      view={view}
      name={zone.name}
      kind={t('MAPS.EDITOR.ZONE', 'Zone')}
      onItemDelete={() => store.removeZone(id)}
    >
      <MapZoneEditor
        key={id}
        zone={zone}
        // On a phone that would bring up its keys, and while people draw by keys they stay on the plan.
        startsWithName={isDesk && !store.drawing}
        onNamed={leaveName}
        nameFault={store.findNameFault(id)}
        onItemChange={(changes) => store.changeZone(id, changes)}
      >
        <MapPoiDisplayProperties
          item={zone}
          onChange={(changes) => store.changeZone(id, changes)}
          onSetPositionClick={() => store.onSetPoiPositionClick(id)}
        />
      </MapZoneEditor>
    </Chosen>
  )
})

interface ChosenProps extends Props {
  name: string
  kind?: string
  picture?: string | null
  icon?: string
  onItemDelete(): void
  children: ReactNode
}

const Chosen = ({ store, view, name, kind, picture, icon, onItemDelete, children }: ChosenProps) => (
  <div className={wideStack}>
    <header className={styles.who}>
      {icon && <Thumbnail size={48} imageSrc={picture} iconPath={icon} />}
      <div className={grow}>
        <h2 className={`${text.heading4} ${cutOff}`}>
          <bdi>{readableName(name)}</bdi>
        </h2>
        {kind && <p className={soft}>{kind}</p>}
      </div>
      <IconButton
        category="iconNeutral"
        size="small"
        icon={X}
        iconA11yMessage={t('COMMON.ACTIONS.CLOSE', 'Close')}
        onClick={() => {
          store.select(undefined)
          view.focusPlan()
        }}
      />
    </header>
    {children}
    <Button
      category="blindSubtle"
      size="small"
      icon={Trash2}
      isNegative
      onClick={() => {
        onItemDelete()
        view.focusPlan()
      }}
    >
      {t('COMMON.ACTIONS.REMOVE', 'Remove')}
    </Button>
  </div>
)
