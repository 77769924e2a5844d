import { observer } from 'mobx-react-lite'
import { useEffect, useState } from 'react'
import { CoveringPage } from '~/kit/layout/covering-page'
import { SaveBar } from '~/kit/layout/save-bar'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { modalService } from '~/platform/dialogs'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { routerService } from '~/platform/router/router'
import { guardChanges } from '~/platform/router/unsaved-changes'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { EditorHeader } from './editor-header'
import { EditorList } from './editor-list'
import { EditorProperties } from './editor-properties'
import { createEditorView } from './editor-view'
import * as styles from './editor.css'
import { EditorPlan } from './plan/editor-plan'
import { createFloorStore } from './store/floor-store'
import { describeDiscard } from './store/floor-texts'

/** The plan of one floor, to be drawn: its list, the plan itself, and what is chosen on it. */
export default observer(function MapFloorEditor() {
  const [store] = useState(() => createFloorStore(routerService.getParameter('floorid')))
  const [view] = useState(() => createEditorView(store))
  useEffect(() => {
    void store.load()
    return store.follow()
  }, [store])
  useEffect(() => guardChanges(() => store.isDirty), [store])

  const hasRoomForList = useMediaQuery(mediaQueries.desktop)
  const { floor, activeMenu, isLoading } = store
  // Everybody reads the plans of all buildings, to book there.
  const mayEdit = !floor || permissionHelper.isNetworkAdmin(floor.buildingId)
  useEffect(() => {
    if (!mayEdit) routerService.makeWayFor({ state: 'map' })
  }, [mayEdit])
  const discard = async () => {
    // Ways are one change, however long somebody has drawn them.
    const isMuch = store.changes >= 5 || store.isMenuDirty('path')
    if (isMuch && !(await modalService.confirm(describeDiscard(store.changes)))) return
    view.defaultView.onCancelPositionClick()
    store.cancelClick()
  }
  const hasWordsInBar = useMediaQuery(mediaQueries.tabletLandscape)
  const save = async () => {
    // Where the bar says it, a toast would only lie over the tools.
    if ((await store.saveClick()) && !hasWordsInBar) notificationHelper.showSuccess()
  }
  return (
    <CoveringPage title={floor?.name ?? t('MAPS.EDITOR.FLOOR_TITLE', 'Floor')} className={styles.editor}>
      <EditorHeader store={store} view={view} />
      {hasRoomForList && activeMenu !== 'preview' && (floor || isLoading) && (
        <aside aria-label={t('MAPS.EDITOR.LIST', 'What is on this floor')} className={styles.list}>
          <EditorList store={store} view={view} />
        </aside>
      )}
      <div className={styles.plan}>
        <EditorPlan store={store} view={view} />
      </div>
      <EditorProperties store={store} view={view} />
      <div className={styles.foot}>
        <SaveBar
          isAlwaysThere
          changes={store.changes}
          note={
            <span role="status">
              {store.changes > 0
                ? t('MAPS.EDITOR.SAVE_NOTE', 'People see them on the plan as soon as you save.')
                : t('MAPS.EDITOR.ALL_SAVED', 'Everything is saved.')}
            </span>
          }
          cancelLabel={t('MAPS.EDITOR.DISCARD', 'Discard')}
          saveLabel={t('MAPS.EDITOR.SAVE', 'Save plan')}
          isSaving={store.isSaving}
          isDisabled={store.saveDisabled}
          onCancel={() => void discard()}
          onSave={() => void save()}
        />
      </div>
    </CoveringPage>
  )
})
