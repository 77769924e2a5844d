import { Eye, Layers, Minus, Pencil, Plus } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef } from 'react'
import { mapApiService } from '~/data/maps/map-api-service'
import { BackButton } from '~/kit/buttons/back-button'
import { Button } from '~/kit/buttons/button'
import { IconButton } from '~/kit/buttons/icon-button'
import { useLoaded } from '~/kit/layout/use-loaded'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { ZOOM_STEP } from '~/kit/floor-plan/plan-view'
import { wideStack } from '~/kit/styles/arranging.css'
import { mediaQueries } from '~/kit/styles/tokens'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { router } from '~/platform/router/router'
import { readableName } from '~/platform/texts/names'
import { getLocale, t } from '~/platform/texts/texts'
import { EditorList } from './editor-list'
import { EditorMenus } from './editor-menus'
import type { EditorView } from './editor-view'
import * as styles from './editor.css'
import type { FloorStore } from './store/floor-store'

interface Props {
  store: FloorStore
  view: EditorView
}

/** Which floor it is, what of it people edit, and how near they are. */
export const EditorHeader = observer(function EditorHeader({ store, view }: Props) {
  const isDesk = useMediaQuery(mediaQueries.tabletLandscape)
  const hasList = useMediaQuery(mediaQueries.desktop)
  const { floor, activeMenu } = store
  const isPreview = activeMenu === 'preview'
  const seeAsPeople = isPreview
    ? t('MAPS.EDITOR.GO_ON_EDITING', 'Go on editing')
    : t('MAPS.EDITOR.SEE_AS_PEOPLE', 'See it as people do')
  const turnPreview = () => void view.openMenu(isPreview ? 'resources' : 'preview')
  return (
    <header className={styles.head}>
      <BackButton onClick={() => void router.stateService.go('^')} />
      <div className={styles.names}>
        <h1 className={styles.name}>
          <bdi>{floor && readableName(floor.name)}</bdi>
        </h1>
        {floor && <BuildingName buildingId={floor.buildingId} />}
      </div>
      {floor && !isPreview && (
        <IconButton
          category="iconNeutral"
          size="small"
          icon={Pencil}
          iconA11yMessage={t('MAPS.EDITOR.RENAME', 'Rename floor')}
          onClick={() => void rename(store)}
        />
      )}
      {isDesk && (
        <div className={styles.menus}>
          <EditorMenus store={store} view={view} />
        </div>
      )}
      <div className={styles.atEnd}>
        <Zoom view={view} />
        {isDesk ? (
          <Button category="blind" icon={Eye} onClick={turnPreview}>
            {seeAsPeople}
          </Button>
        ) : (
          <IconButton
            category="iconNeutral"
            size="small"
            icon={isPreview ? Pencil : Eye}
            iconA11yMessage={seeAsPeople}
            onClick={turnPreview}
          />
        )}
        {!hasList && !isPreview && <ListButton store={store} view={view} hasMenus={!isDesk} />}
      </div>
    </header>
  )
})

function BuildingName({ buildingId }: { buildingId: string }) {
  const { result: building } = useLoaded(() => mapApiService.getBuilding(buildingId))
  return <bdi className={styles.building}>{building && readableName(building.name)}</bdi>
}

const rename = async (store: FloorStore) =>
  modalService.ask({
    component: 'renameModal',
    size: 'sm',
    resolve: {
      model: {
        name: store.floor?.name ?? '',
        options: { title: t('MAPS.EDITOR.RENAME', 'Rename floor'), callback: store.onSaveFloorName },
      },
    },
  })

const Zoom = observer(function Zoom({ view }: Pick<Props, 'view'>) {
  const { zoom, api } = view.state
  return (
    <div className={styles.zoom}>
      <IconButton
        category="iconNeutral"
        size="small"
        icon={Minus}
        iconA11yMessage={t('COMMON.ACTIONS.ZOOM_OUT', 'Zoom out')}
        onClick={() => api?.setZoom(zoom / ZOOM_STEP)}
      />
      <b className={styles.zoomValue}>{new Intl.NumberFormat(getLocale(), { style: 'percent' }).format(zoom)}</b>
      <IconButton
        category="iconNeutral"
        size="small"
        icon={Plus}
        iconA11yMessage={t('COMMON.ACTIONS.ZOOM_IN', 'Zoom in')}
        onClick={() => api?.setZoom(zoom * ZOOM_STEP)}
      />
    </div>
  )
})

/** Brings the list where there is no room for it beside the plan. */
const ListButton = observer(function ListButton({ store, view, hasMenus }: Props & { hasMenus: boolean }) {
  const button = useRef<HTMLElement>(null)
  const { isListOpen } = view.state
  const name = t('MAPS.EDITOR.LIST', 'What is on this floor')
  return (
    <>
      <IconButton
        ref={button}
        category="iconNeutral"
        size="small"
        icon={Layers}
        iconA11yMessage={name}
        aria-haspopup="dialog"
        aria-expanded={isListOpen}
        onClick={() => change(view.state, { isListOpen: true })}
      />
      <FloatingPanel isOpen={isListOpen} onClose={view.closeList} triggerRef={button} aria-label={name} align="end">
        <div className={`${wideStack} ${styles.sheet}`}>
          {hasMenus && <EditorMenus store={store} view={view} />}
          <EditorList store={store} view={view} />
        </div>
      </FloatingPanel>
    </>
  )
})
