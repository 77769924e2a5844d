import { Ellipsis } from 'lucide-react'
import { computed } from 'mobx'
import { observer } from 'mobx-react-lite'
import { useState } from 'react'
import type { CalendarCheckpoint, CalendarFilters } from '~/data/reservations/calendar/calendar-filters'
import { conciergeReportsServiceHelper } from '~/data/reservations/calendar/calendar-downloads'
import { IconButton } from '~/kit/buttons/icon-button'
import { Select } from '~/kit/fields/select'
import { Icon } from '~/kit/icons/icon'
import { Menu } from '~/kit/overlays/menu'
import { wideStack } from '~/kit/styles/arranging.css'
import { bold, soft } from '~/kit/styles/text.css'
import { modalService } from '~/platform/dialogs'
import { change } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import {
  addCheckpoint,
  buildCheckpointList,
  describeFilters,
  groupMenus,
  isService,
  validateCheckpoints,
} from './checkpoint-choices'
import * as styles from './filters.css'

interface Props {
  filters: CalendarFilters
}

/** Bookings by what people have answered or ordered. Services are chosen first, then one of their menus. */
export const CheckpointFilters = observer(function CheckpointFilters({ filters }: Props) {
  const [list] = useState(() => computed(() => buildCheckpointList(filters.resources)))
  const [serviceId, setServiceId] = useState<string | null>(null)
  const valid = list.get()
  const chosen = groupMenus(validateCheckpoints(filters.checkpoints, valid))
  const services = new Map(
    valid.filter(isService).map((one) => [one.serviceId ?? '', one.serviceName ?? one.label ?? '']),
  )
  const menus = groupMenus(valid.filter((one) => isService(one) && (one.serviceId ?? '') === serviceId))
  const others = valid.filter((one) => !isService(one))
  const add = (id: string) => {
    const added = valid.find((one) => one.id === id)
    if (added) change(filters, { checkpoints: addCheckpoint(filters.checkpoints, valid, added) })
  }
  if (valid.length === 0 && chosen.length === 0) return null
  return (
    <div className={wideStack}>
      {others.length > 0 && (
        <Select
          label={t('EMPLOYEEAPP.CONCIERGE.LABELS.CHECKPOINTS', 'What people have to do')}
          placeholder={t('EMPLOYEEAPP.CONCIERGE.ACTIONS.ADD_CHECKPOINT', 'Add a form, a consent …')}
          options={others.map(asOption)}
          value={null}
          onChange={add}
        />
      )}
      {services.size > 0 && (
        <div className={styles.pair}>
          <Select
            label={t('EMPLOYEEAPP.CONCIERGE.LABELS.SERVICE', 'Service')}
            options={[...services].map(([value, label]) => ({ value, label }))}
            value={serviceId}
            onChange={setServiceId}
          />
          <Select
            label={t('EMPLOYEEAPP.CONCIERGE.LABELS.MENU', 'Menu')}
            placeholder={t('EMPLOYEEAPP.CONCIERGE.ACTIONS.ADD_MENU', 'Add a menu')}
            options={menus.map(asOption)}
            value={null}
            disabled={serviceId === null}
            onChange={add}
          />
        </div>
      )}
      {chosen.map((checkpoint) => (
        <ChosenCheckpoint key={checkpoint.id} checkpoint={checkpoint} filters={filters} />
      ))}
    </div>
  )
})

const asOption = ({ id, label = '' }: CalendarCheckpoint) => ({ value: id, label })

function ChosenCheckpoint({ checkpoint, filters }: Props & { checkpoint: CalendarCheckpoint }) {
  const { id, label = '', iconClass, isValid, extraCheckpointIds = [] } = checkpoint
  const lines = isValid
    ? describeFilters(checkpoint)
    : [t('EMPLOYEEAPP.CONCIERGE.LABELS.CHECKPOINT_NOT_HERE', 'None of the places on show asks for it.')]

  async function openCheckpointFilterModal(): Promise<void> {
    const chosen = await modalService.ask({
      component: 'eaConciergeCheckpointFilterModal',
      size: 'concierge-checkpoint-filters',
      windowClass: 'modal-mobile-side-drawer-bottom',
      resolve: { model: checkpoint.filters ?? {} },
    })
    if (!chosen) return
    const checkpoints = filters.checkpoints.map((one) => (one.id === id ? { ...one, filters: chosen } : one))
    change(filters, { checkpoints })
  }
  const remove = () => {
    const checkpoints = filters.checkpoints.filter((one) => one.id !== id && !extraCheckpointIds.includes(one.id))
    change(filters, { checkpoints })
  }
  const act = (key: string) => {
    if (key === 'filters') void openCheckpointFilterModal()
    if (key === 'download') void conciergeReportsServiceHelper.downloadReport(checkpoint, filters)
    if (key === 'remove') remove()
  }
  return (
    <div className={styles.checkpoint}>
      {iconClass && <Icon path={iconClass} />}
      <span className={styles.checkpointWords}>
        <span className={bold}>{label}</span>
        {lines.map((line) => (
          <span key={line} className={soft}>
            {line}
          </span>
        ))}
      </span>
      <Menu
        title={label}
        align="end"
        items={[
          isService(checkpoint)
            ? { value: 'download', label: t('EMPLOYEEAPP.CONCIERGE.ACTIONS.DOWNLOAD_ORDERS', 'Download the orders') }
            : { value: 'filters', label: t('EMPLOYEEAPP.CONCIERGE.ACTIONS.FILTER_RESULTS', 'Results and labels') },
          { value: 'remove', label: t('COMMON.ACTIONS.REMOVE', 'Remove'), isNegative: true },
        ]}
        onAction={act}
      >
        <IconButton
          category="iconNeutral"
          size="small"
          icon={Ellipsis}
          iconA11yMessage={t('COMMON.LABELS.MORE_ABOUT', 'More: {{name}}', { name: label })}
        />
      </Menu>
    </div>
  )
}
