import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { BannerAlert } from '~/kit/media/banner-alert'
import * as styles from '~/parts/floor-plan/floor-plan-viewer.css'
import { getListHref } from '~/parts/records/use-list-query'
import { LoadFailure } from '~/parts/screens/load-failure'
import { MapEnums } from '~/platform/enums/map-enums'
import { t } from '~/platform/texts/texts'
import type { EditorView } from '../editor-view'
import type { FloorPart } from '../store/floor-reading'
import type { FloorStore } from '../store/floor-store'

interface Props {
  store: FloorStore
  view: EditorView
}

/** What is missing on the plan, and what to do about it. */
export const PlanNotes = observer(function PlanNotes({ store, view }: Props) {
  const { failures, plan, isLoading, isGone, activeMenu, isAllLayersDisabled } = store
  const tryAgain = () => void store.load()
  if (isLoading) return null
  if (isGone) {
    return (
      <EmptyState
        className={styles.message}
        role="alert"
        title={t('MAPS.EDITOR.FLOOR_GONE', 'This floor isn’t there anymore')}
      >
        <Button href={getListHref('map')}>{t('COMMON.ACTIONS.SEE_ALL', 'See all')}</Button>
      </EmptyState>
    )
  }
  if (!plan) {
    return (
      <div className={styles.message}>
        <LoadFailure title={t('MAPS.EDITOR.FLOOR_FAILED', 'This floor didn’t load')} onTryAgain={tryAgain} />
      </div>
    )
  }
  if (failures.length > 0) return <Trouble text={listFailures(failures)} onTryAgain={tryAgain} />
  if (plan.floorPlanUrl && view.state.lostDrawing === plan.floorPlanUrl) {
    const text = t('MAPS.EDITOR.DRAWING_FAILED', 'The drawing didn’t load. Everything on it is where it was.')
    return <Trouble text={text} onTryAgain={view.tryDrawingAgain} />
  }
  if (!canDrawOn(store) && activeMenu !== 'floorPlan') {
    return (
      <EmptyState
        className={styles.message}
        title={t('MAPS.EDITOR.NO_DRAWING', 'This floor has no drawing yet')}
        text={t('MAPS.EDITOR.NO_DRAWING_HINT', 'Rooms and desks are drawn on its picture.')}
        buttonText={t('MAPS.EDITOR.ADD_DRAWING', 'Add drawing')}
        onButtonClick={() => void view.openMenu('floorPlan', true)}
      />
    )
  }
  return activeMenu === 'preview' && isAllLayersDisabled ? (
    <div className={styles.note}>
      <BannerAlert
        type="warning"
        message={t('MAPS.EDITOR.NOBODY_SEES', 'People don’t see this floor in the app yet.')}
      />
    </div>
  ) : null
})

const Trouble = ({ text, onTryAgain }: { text: string; onTryAgain(): void }) => (
  <div className={styles.note}>
    <BannerAlert type="negative" message={text}>
      <Button category="blind" size="small" onClick={onTryAgain}>
        {t('COMMON.ACTIONS.TRY_AGAIN', 'Try again')}
      </Button>
    </BannerAlert>
  </div>
)

/** Without a picture, the plan is as large as it was, or as what lies on it. */
export const canDrawOn = ({ plan, pois }: FloorStore): boolean =>
  Boolean(plan?.floorPlanUrl || plan?.metadata[FloorPlanWidth]) || pois.some(({ geoJSON }) => geoJSON)

const { FloorPlanWidth } = MapEnums.FloorMetadata

const listFailures = (failures: readonly FloorPart[]) =>
  [
    ...failures.map((part) => failureTexts[part]()),
    t('MAPS.EDITOR.SAVE_AFTER_LOADING', 'You can save as soon as all of the floor is here.'),
  ].join(' ')

export const failureTexts: Readonly<Record<FloorPart, () => string>> = {
  floor: () => t('MAPS.EDITOR.FLOOR_FAILED', 'This floor didn’t load'),
  pois: () => t('MAPS.EDITOR.PLACES_FAILED', 'Its rooms and desks didn’t load.'),
  zones: () => t('MAPS.EDITOR.ZONES_FAILED', 'Its zones didn’t load.'),
  path: () => t('MAPS.EDITOR.WAYS_FAILED', 'Its ways didn’t load.'),
}
