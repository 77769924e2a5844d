import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import { Button } from '~/kit/buttons/button'
import { NumberField } from '~/kit/fields/number-field'
import { RadioGroup } from '~/kit/fields/radio-group'
import { Select } from '~/kit/fields/select'
import { Switch } from '~/kit/fields/switch'
import { BannerAlert } from '~/kit/media/banner-alert'
import { stack, wideStack } from '~/kit/styles/arranging.css'
import { text } from '~/kit/styles/text.css'
import { ClmImageUploader } from '~/parts/uploads/picture-field'
import { modalService } from '~/platform/dialogs'
import { MapEnums } from '~/platform/enums/map-enums'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import type { EditorView } from '../editor-view'
import * as styles from '../panels.css'
import type { FloorStore } from '../store/floor-store'

interface Props {
  store: FloorStore
  view: EditorView
}

const { ScalePixels, ScaleUnit } = MapEnums.FloorMetadata
const { SizeUnit, Status } = MapEnums.LayerSettings

/** The picture that everything lies on: what it is, how large, whether people see it, and what of it first. */
export const MapFloorPlan = observer(function MapFloorPlan({ store, view }: Props) {
  const { plan } = store
  if (!plan) return null
  return (
    <div className={wideStack}>
      <Drawing store={store} />
      <Scale store={store} />
      {store.currentLayerId !== undefined && <Visibility store={store} />}
      <FirstView view={view} />
    </div>
  )
})

const Drawing = observer(function Drawing({ store }: Pick<Props, 'store'>) {
  const { plan } = store
  const [hasMoved, setHasMoved] = useState(false)
  const replace = async (address: string, workspaceId?: string) => {
    try {
      setHasMoved(!(await store.replaceDrawing(address, workspaceId)))
    } catch {
      notificationHelper.showError(
        t('MAPS.EDITOR.DRAWING_UNREADABLE', 'This picture can’t be shown as a plan. Please try another one.'),
      )
    }
  }
  return (
    <>
      <ClmImageUploader
        label={t('MAPS.EDITOR.DRAWING', 'Drawing')}
        browseText={
          plan?.floorPlanUrl
            ? t('MAPS.EDITOR.REPLACE_DRAWING', 'Replace')
            : t('UPLOADS.ACTIONS.CHOOSE_PICTURE', 'Choose a picture')
        }
        contentUrl={plan?.floorPlanUrl}
        contentId={plan?.floorPlanContentId}
        onSuccess={({ contentUrl, workspaceId }) => contentUrl && void replace(contentUrl, workspaceId)}
        onBeforeDelete={() =>
          modalService.openConfirmation({
            title: t('MAPS.EDITOR.DELETE_DRAWING', 'Delete Confirmation'),
            content: t(
              'MAPS.EDITOR.DELETE_DRAWING_QUESTION',
              "You are about to delete the '{{name}}' floor plan. Do you wish to proceed?",
              { name: escapeHtml(store.planName) },
            ),
            confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
            isDestructive: true,
          })
        }
        onDelete={() => {
          setHasMoved(false)
          store.changePlan({ floorPlanUrl: null, floorPlanContentId: null })
        }}
      />
      {hasMoved && (
        <BannerAlert
          type="warning"
          message={t(
            'MAPS.EDITOR.OTHER_PROPORTIONS',
            'This drawing has another shape than the last one. Move rooms, zones and ways to where they belong.',
          )}
        />
      )}
    </>
  )
})

/** "One pixel is 0.02 m" */
const Scale = observer(function Scale({ store }: Pick<Props, 'store'>) {
  const { metadata } = store.plan ?? {}
  const unit = metadata?.[ScaleUnit] === SizeUnit.Feet ? SizeUnit.Feet : SizeUnit.Meter
  const length = Number.parseFloat(String(metadata?.[ScalePixels] ?? ''))
  return (
    <div className={styles.two}>
      <NumberField
        label={t('MAPS.EDITOR.ONE_PIXEL_IS', 'One pixel is')}
        hasSteps={false}
        format={{ maximumFractionDigits: 6 }}
        value={length > 0 ? length : null}
        onChange={(value) => store.changeMetadata({ [ScalePixels]: value && value > 0 ? String(value) : null })}
      />
      <Select
        label={t('MAPS.EDITOR.UNIT', 'Unit')}
        options={[
          { value: SizeUnit.Meter, label: t('MAPS.EDITOR.METRES', 'm') },
          { value: SizeUnit.Feet, label: t('MAPS.EDITOR.FEET', 'ft') },
        ]}
        value={unit}
        onChange={(chosen) => store.changeMetadata({ [ScaleUnit]: chosen })}
      />
    </div>
  )
})

const Visibility = observer(function Visibility({ store }: Pick<Props, 'store'>) {
  const { plan, planName: name } = store
  const status = plan?.status
  const isActive = status?.toLowerCase() === Status.Active
  const onStatusChange = async (isNowActive: boolean) => {
    const isSure =
      isNowActive ||
      (await modalService.confirm({
        title: t('MAPS.EDITOR.DISABLE', 'Disable from Employee App'),
        content: t(
          'MAPS.EDITOR.DISABLE_QUESTION',
          'You are about to disable the floor plan associated with <strong>{{name}}</strong> layer in the Employee App. Do you wish to proceed?',
          { name: escapeHtml(name) },
        ),
        confirmLabel: t('MAPS.EDITOR.CONFIRM', 'Confirm'),
      }))
    if (isSure) store.changePlan({ status: isNowActive ? Status.Active : Status.Inactive })
  }
  return (
    <Switch
      label={t('MAPS.EDITOR.IN_EMPLOYEE_APP', 'People see it')}
      hint={
        store.isAllLayersDisabled
          ? t('MAPS.EDITOR.NOBODY_SEES', 'People don’t see this floor in the app yet.')
          : t('MAPS.EDITOR.IN_EMPLOYEE_APP_HINT', 'They find this layer on the plan in the employee app.')
      }
      checked={isActive}
      onChange={(isNowActive) => void onStatusChange(isNowActive)}
    />
  )
})

/** Large screens and phones begin with a view of their own. */
const FirstView = observer(function FirstView({ view }: Pick<Props, 'view'>) {
  const { defaultView } = view
  const { viewMode, isEditing } = defaultView.state
  return (
    <section className={stack}>
      <h2 className={text.heading6}>{t('MAPS.EDITOR.FIRST_VIEW', 'What people see first')}</h2>
      <RadioGroup
        aria-label={t('MAPS.EDITOR.FIRST_VIEW', 'What people see first')}
        options={[
          { value: 'web', label: t('MAPS.EDITOR.ON_DESKS', 'On large screens') },
          { value: 'mobile', label: t('MAPS.EDITOR.ON_PHONES', 'On phones') },
        ]}
        value={viewMode}
        onChange={(mode) => void defaultView.viewModeChange(mode)}
      />
      <Button
        category="blind"
        size="small"
        disabled={isEditing}
        onClick={() => {
          view.closeList()
          defaultView.startEditPosition()
        }}
      >
        {t('MAPS.EDITOR.CHOOSE_VIEW', 'Choose on the plan')}
      </Button>
      {defaultView.hasStoredView && (
        <Button category="blindSubtle" size="small" onClick={defaultView.resetFloorPlanPositionToDefault}>
          {t('MAPS.EDITOR.RESET_VIEW', 'Show the whole plan first')}
        </Button>
      )}
    </section>
  )
})
