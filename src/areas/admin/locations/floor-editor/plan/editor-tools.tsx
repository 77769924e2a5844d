import { ListPlus, Plus, Route, Trash2 } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { getSubTypesList, listPlaceTypes } from '~/data/maps/place-kinds'
import { Button } from '~/kit/buttons/button'
import { Menu } from '~/kit/overlays/menu'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { EditorView } from '../editor-view'
import type { FloorStore } from '../store/floor-store'
import * as styles from './editor-plan.css'
import { canDrawOn } from './plan-notes'

interface Props {
  store: FloorStore
  view: EditorView
}

/** What can be added to the plan now. While somebody draws, the plan itself says how. */
export const EditorTools = observer(function EditorTools({ store, view }: Props) {
  const { activeMenu, drawing, isLoading } = store
  const Tools = tools[activeMenu]
  if (!Tools) return null
  return (
    <div className={styles.toolRoom}>
      {!drawing && !isLoading && canDrawOn(store) && (
        <div role="toolbar" aria-label={t('MAPS.EDITOR.TOOLS', 'Tools')} className={styles.tools}>
          <Tools store={store} view={view} />
        </div>
      )}
    </div>
  )
})

const PlaceTools = observer(function PlaceTools({ store, view }: Props) {
  const title = t('MAPS.EDITOR.ADD_PLACE', 'Add place')
  const kinds = listPlaceTypes().map(({ value: type, label }) => ({
    header: label,
    showHeader: true,
    items: getSubTypesList(type).map(({ value, label, icon }) => ({ value: `${type} ${value}`, label, icon })),
  }))
  return (
    <>
      <Menu
        title={title}
        items={kinds}
        side="top"
        onAction={(kind) => {
          const [type = '', subType = ''] = kind.split(' ')
          store.onAddPoiClick({ type, subType })
        }}
      >
        <Button category="iconNeutral" icon={Plus}>
          {title}
        </Button>
      </Menu>
      {store.pois.length > 1 && <ChooseMore view={view} />}
    </>
  )
})

const ZoneTools = observer(function ZoneTools({ store }: Props) {
  return (
    <Button category="iconNeutral" icon={Plus} onClick={store.onAddZoneClick}>
      {t('MAPS.EDITOR.ADD_ZONE', 'Add zone')}
    </Button>
  )
})

const PathTools = observer(function PathTools({ store, view }: Props) {
  const { api } = view.state
  const isPartChosen = api && api.getSelectedPathLines().length + api.getSelectedPathNodes().length > 0
  return (
    <>
      <Button category="iconNeutral" icon={Route} onClick={store.editPath}>
        {t('MAPS.EDITOR.DRAW_WAYS', 'Draw ways')}
      </Button>
      {store.path && <ChooseMore view={view} />}
      {isPartChosen && (
        <Button category="iconNeutral" icon={Trash2} isNegative onClick={api.removeSelectedPathParts}>
          {t('COMMON.ACTIONS.REMOVE', 'Remove')}
        </Button>
      )}
    </>
  )
})

const ChooseMore = observer(function ChooseMore({ view }: Pick<Props, 'view'>) {
  const { isChoosingMore } = view.state
  return (
    <Button
      category="iconNeutral"
      icon={ListPlus}
      aria-pressed={isChoosingMore}
      className={isChoosingMore ? styles.pressed : ''}
      onClick={() => change(view.state, { isChoosingMore: !isChoosingMore })}
    >
      {t('MAPS.EDITOR.CHOOSE_MORE', 'Choose more')}
    </Button>
  )
})

const tools: Partial<Record<FloorStore['activeMenu'], typeof PlaceTools>> = {
  resources: PlaceTools,
  zone: ZoneTools,
  path: PathTools,
}
