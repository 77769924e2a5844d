import { Info } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { Icon } from '~/kit/icons/icon'
import { Explained } from '~/kit/overlays/tooltip'
import { findObstacles, writeObstacles, writeStatus } from './booking-obstacles'
import { getStatusColor, useMapTheme } from './use-map-theme'
import * as styles from './workspace-card.css'

interface Props {
  model: ReservableResource
  /** For concierges, who needn't stand at the place. */
  ignoreInPersonQRCodeRestricton?: boolean
  /** Says what stands against booking below the status, in place of a tooltip. */
  showReason?: boolean
  /** When the booking would begin, for rules that only hold for some time. Now, unless given. */
  startAt?: Date
}

/** Whether a place can be booked at the time that was asked about, and why not. */
export const ReservationCardWorkspaceStatus = observer(function ReservationCardWorkspaceStatus({
  model,
  ignoreInPersonQRCodeRestricton = false,
  showReason = false,
  startAt,
}: Props) {
  const theme = useMapTheme()
  const obstacles = findObstacles(model, ignoreInPersonQRCodeRestricton, startAt)
  const reasons = writeObstacles(obstacles)
  const status = (
    <span className={styles.status}>
      <span aria-hidden className={styles.dot} style={{ background: getStatusColor(model, theme) }} />
      {writeStatus(model, obstacles)}
    </span>
  )
  if (reasons.length === 0) return status
  if (showReason) {
    return (
      <span className={styles.statusWithReasons}>
        {status}
        {reasons.map((reason) => (
          <span key={reason} className={styles.reason}>
            {reason}
          </span>
        ))}
      </span>
    )
  }
  return (
    // A tap on it opens the reasons, not the card.
    <span role="presentation" onClick={(event) => event.stopPropagation()}>
      <Explained
        text={
          <ul>
            {reasons.map((reason) => (
              <li key={reason}>{reason}</li>
            ))}
          </ul>
        }
      >
        <button type="button" className={styles.explained}>
          {status}
          <Icon path={Info} size={16} />
        </button>
      </Explained>
    </span>
  )
})
