import { useRef, useState } from 'react'
import type { ReservationEvent } from '~/data/reservations/bookings/reservation'
import { FloatingPanel } from '~/kit/overlays/floating-panel'
import { readableName } from '~/platform/texts/names'
import { arrayToLabel } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as cells from '../places/place-columns.css'
import * as styles from './event-list.css'

/** Several places that are booked together. A button says where each of them is. */
export function ReservationAdminMultiResourcePopover({ resources }: Pick<ReservationEvent, 'resources'>) {
  const [isOpen, setIsOpen] = useState(false)
  const button = useRef<HTMLButtonElement>(null)
  const title = t('RESERVATIONS.LIST.PLACES', '{{count | one: # place | other: # places}}', { count: resources.length })
  return (
    <span className={cells.lines}>
      <bdi className={cells.name}>{arrayToLabel(resources.flatMap(({ resource }) => resource?.name ?? []))}</bdi>
      <button
        ref={button}
        type="button"
        className={cells.rules}
        aria-haspopup="dialog"
        aria-expanded={isOpen}
        onClick={() => setIsOpen(true)}
      >
        <span className={styles.more}>{title}</span>
      </button>
      <FloatingPanel isOpen={isOpen} onClose={() => setIsOpen(false)} triggerRef={button} title={title}>
        <ul className={styles.places}>
          {resources.map(({ id, resource }) => (
            <li key={id} className={cells.lines}>
              <bdi className={cells.name}>{resource && readableName(resource.name)}</bdi>
              <bdi className={cells.note}>
                {[resource?.floorName, resource?.networkName].filter(Boolean).join(', ')}
              </bdi>
            </li>
          ))}
        </ul>
      </FloatingPanel>
    </span>
  )
}
