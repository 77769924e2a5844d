import { useRef, useState } from 'react'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import type { Resource } from '~/data/reservations/places/resource'
import { Badge } from '~/kit/feedback/badge'
import { Popover } from '~/kit/overlays/popover'
import { TextTooltip } from '~/kit/overlays/tooltip'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { readableName } from '~/platform/texts/names'
import { t } from '~/platform/texts/texts'
import * as styles from './resource-list-provider-cell.css'

type Props = { provider?: Pick<ReservationProvider, 'id' | 'name'> } & Pick<
  Resource,
  'providerResource' | 'providerCalendar'
>

/** Whose calendar a place has, and what is wrong with it. */
export function ResourceListProviderCell({ provider, providerResource, providerCalendar }: Props) {
  if (!provider) return null
  const status = providerCalendar?.status || providerResource?.status
  const toolTip = explain(status)
  return (
    <span className={styles.cell}>
      {isProviderIdTooltipShown() ? (
        <TextTooltip className={styles.name} tooltipText={provider.id} onlyShowOnOverflow={false}>
          {provider.name}
        </TextTooltip>
      ) : (
        <bdi className={styles.name}>{readableName(provider.name)}</bdi>
      )}
      {toolTip && <Warning text={toolTip} />}
    </span>
  )
}

/** Workbooks name providers by their ids where places can be linked to calendars. */
const isProviderIdTooltipShown = () => featureService.isFeatureOn(PlatformEnums.Features.ReservationHybridCalendar)

/** Nothing hovers on a phone, so a press explains it. */
function Warning({ text }: { text: string }) {
  const trigger = useRef<HTMLButtonElement>(null)
  const [isOpen, setIsOpen] = useState(false)
  const label = t('RESERVATIONS.PROVIDERS.NOT_SYNCING', 'Not syncing')
  return (
    <>
      <button
        ref={trigger}
        type="button"
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        className={styles.warning}
        onClick={() => setIsOpen(true)}
      >
        <Badge tone="warn">{label}</Badge>
      </button>
      <Popover show={isOpen} onClose={() => setIsOpen(false)} triggerRef={trigger} title={label}>
        {text}
      </Popover>
    </>
  )
}

/** Nothing while all is well. */
function explain(status = ''): string | undefined {
  switch (status.toLowerCase()) {
    case 'disconnected':
      return t(
        'RESERVATIONS.PROVIDERS.DISCONNECTED',
        'This resource is no longer syncing changes and events. Please confirm your provider sync rules and the account details.',
      )
    case 'deleted':
      return t(
        'RESERVATIONS.PROVIDERS.DELETED_THERE',
        'This resource is no longer syncing changes and events as it has been deleted in your provider.',
      )
    case 'syncerror':
      return t(
        'RESERVATIONS.PROVIDERS.SYNC_ERROR',
        'This resource is not syncing with the provider. Please confirm your passport has the required permissions.',
      )
    default:
      return undefined
  }
}
