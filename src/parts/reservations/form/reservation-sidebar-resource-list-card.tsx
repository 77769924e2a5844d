/*
 * Draws one chosen place as a list item with its picture, name, location and status, and a cross
 * to remove it unless it is read-only. The status line has three states: a skeleton while the
 * answer is being asked for, the status once the place has one, and otherwise nothing. Removing is
 * left to the caller through `onRemove`; the card keeps no list of its own.
 */
import { X } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import { IconButton } from '~/kit/buttons/icon-button'
import { SkeletonText } from '~/kit/feedback/skeleton'
import { Thumbnail } from '~/kit/media/thumbnail'
import { signOf } from '~/parts/reservations/place-picture'
import { findPhoto } from '~/parts/reservations/workspace-card/reservation-card-workspace'
import { ReservationCardWorkspaceStatus } from '~/parts/reservations/workspace-card/reservation-card-workspace-status'
import { useMapTheme } from '~/parts/reservations/workspace-card/use-map-theme'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './reservation-sidebar-resource-list-card.css'

interface Props {
  model: ReservableResource
  /** How it stands is being asked: what was known belongs to another time. */
  isChecking?: boolean
  /** It can’t be removed. */
  readOnly: boolean
  /** Says what stands against booking it below its status. */
  showReason?: boolean
  /**
   * Goes on untouched to the status component, as `showReason` and `startAt` do: whatever isn't
   * picked out of the props by name ends up there, so a new prop meant for the card itself has to
   * be picked out too.
   */
  ignoreInPersonQRCodeRestricton?: boolean
  startAt?: Date
  /**
   * Without it the cross still shows but does nothing; `readOnly` is what hides it.
   */
  onRemove?: () => void
}

/** A place of the booking that is being filled in. */
export const ReservationSidebarResourceListCard = observer(function ReservationSidebarResourceListCard({
  model,
  isChecking = false,
  readOnly,
  onRemove,
  ...status
}: Props) {
  const theme = useMapTheme()
  const { name, floorName, networkName, reservableStatus } = model
  // A building lies in itself.
  const location = listFacts([floorName, networkName === name ? undefined : networkName])
  return (
    <li className={styles.card}>
      <Thumbnail imageSrc={findPhoto(model, theme)} kind={signOf(model)} size={56} />
      <div className={styles.words}>
        <b dir="auto">{name}</b>
        <span className={styles.details}>{location}</span>
        <span className={styles.status}>
          {isChecking ? (
            <SkeletonText width="30%" />
          ) : (
            reservableStatus && <ReservationCardWorkspaceStatus model={model} {...status} />
          )}
        </span>
      </div>
      {!readOnly && (
        <IconButton
          category="iconNeutral"
          size="small"
          className={styles.remove}
          icon={X}
          iconA11yMessage={t('COMMON.ACTIONS.REMOVE_X', 'Remove: {{name}}', { name })}
          onClick={onRemove}
        />
      )}
    </li>
  )
})
