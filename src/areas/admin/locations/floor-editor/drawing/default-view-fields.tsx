import { observer } from 'mobx-react-lite'
import { Button } from '~/kit/buttons/button'
import { NumberField } from '~/kit/fields/number-field'
import { MAX_ZOOM } from '~/kit/floor-plan/plan-view'
import { row, wideStack } from '~/kit/styles/arranging.css'
import { soft, text } from '~/kit/styles/text.css'
import { t } from '~/platform/texts/texts'
import * as styles from '../panels.css'
import type { DefaultViewEditor } from './default-view-editor'

/** Stands beside the plan while somebody moves it to what people see first. */
export const DefaultViewFields = observer(function DefaultViewFields({
  defaultView,
}: {
  defaultView: DefaultViewEditor
}) {
  const { current, viewMode } = defaultView.state
  const fieldOf = (key: 'x' | 'y' | 'zoom') => ({
    value: current[key],
    format: { style: 'percent', maximumFractionDigits: 1 } as const,
    step: 0.001,
    onChange: (value: number | null) => value !== null && defaultView.onFloorPlanPositionChange({ [key]: value }),
  })
  return (
    <div className={wideStack}>
      <div>
        <h2 className={text.heading5}>
          {viewMode === 'mobile'
            ? t('MAPS.EDITOR.FIRST_ON_PHONES', 'First seen on phones')
            : t('MAPS.EDITOR.FIRST_ON_DESKS', 'First seen on large screens')}
        </h2>
        <p className={soft}>{t('MAPS.EDITOR.MOVE_PLAN', 'Move and enlarge the plan until it shows that.')}</p>
      </div>
      <NumberField label={t('MAPS.EDITOR.ZOOM', 'Size')} min={1} max={MAX_ZOOM} {...fieldOf('zoom')} />
      <div className={styles.two}>
        <NumberField label={t('MAPS.EDITOR.TO_THE_RIGHT', 'To the right')} {...fieldOf('x')} />
        <NumberField label={t('MAPS.EDITOR.DOWN', 'Down')} {...fieldOf('y')} />
      </div>
      <div className={row}>
        <Button category="secondary" onClick={defaultView.onApplyFloorPositionClick}>
          {t('MAPS.EDITOR.APPLY', 'Apply')}
        </Button>
        <Button category="blind" onClick={defaultView.onCancelPositionClick}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
      </div>
    </div>
  )
})
