import type { ChangedRoom, ProviderChanges } from '~/data/reservations/outside-calendars/reservation-provider'
import { Button } from '~/kit/buttons/button'
import { ModalBody, ModalFooter, ModalHeader } from '~/kit/overlays/dialog-parts'
import { widerStack } from '~/kit/styles/arranging.css'
import type { DialogProps } from '~/platform/dialogs'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import * as styles from './changes-confirmation.css'

/** Says which rooms would go, come and change, and asks whether they shall. */
export default function ReservationChangesConfirmationModal({
  resolve: { model, isEmptied = false },
  close,
  dismiss,
}: DialogProps<'reservationChangesConfirmationModal'>) {
  const { removed, added, changed } = model
  const isListed = Boolean(removed ?? added ?? changed)
  const isLoss = !isListed || sizeOf(removed) > 0
  return (
    <>
      <ModalHeader
        subtitle={
          isEmptied
            ? t('RESERVATIONS.CALENDARS.ALL_GO', 'No building is imported anymore, so all rooms go.')
            : undefined
        }
      >
        {t('RESERVATIONS.CALENDARS.CHANGES', 'What changes here')}
      </ModalHeader>
      <ModalBody className={widerStack}>
        {!isListed && (
          <p>{t('RESERVATIONS.CALENDARS.NOT_LISTED', 'Rooms may come, change or go. Nobody could say which ones.')}</p>
        )}
        <Rooms title={t('RESERVATIONS.CALENDARS.REMOVED', 'These rooms go')} rooms={removed} />
        <Rooms title={t('RESERVATIONS.CALENDARS.ADDED', 'These rooms come')} rooms={added} />
        <Rooms title={t('RESERVATIONS.CALENDARS.CHANGED', 'These rooms change')} rooms={changed} />
      </ModalBody>
      <ModalFooter>
        <Button category="blind" autoFocus={isLoss} onClick={() => void dismiss('cancel')}>
          {t('COMMON.ACTIONS.CANCEL', 'Cancel')}
        </Button>
        <Button category={isLoss ? 'destructive' : 'primary'} autoFocus={!isLoss} onClick={() => close(true)}>
          {isListed ? labelImport(model) : t('RESERVATIONS.CALENDARS.SAVE_ANYWAY', 'Save anyway')}
        </Button>
      </ModalFooter>
    </>
  )
}

/** Some servers leave out what is empty. */
const sizeOf = (rooms: ProviderChanges['added']) => rooms?.size ?? 0

function labelImport({ removed, added, changed }: ProviderChanges): string {
  const [gone, come] = [sizeOf(removed), sizeOf(added)]
  if (come > 0 && gone > 0) {
    return t(
      'RESERVATIONS.CALENDARS.IMPORT_AND_REMOVE',
      '{{come | one: Import # room | other: Import # rooms}}, remove {{gone}}',
      { come, gone },
    )
  }
  if (gone > 0) {
    return t('RESERVATIONS.CALENDARS.REMOVE_ROOMS', '{{gone | one: Remove # room | other: Remove # rooms}}', { gone })
  }
  if (come > 0) {
    return t('RESERVATIONS.CALENDARS.IMPORT_ROOMS', '{{come | one: Import # room | other: Import # rooms}}', { come })
  }
  return t('RESERVATIONS.CALENDARS.CHANGE_ROOMS', '{{count | one: Change # room | other: Change # rooms}}', {
    count: sizeOf(changed),
  })
}

function Rooms({ title, rooms }: { title: string; rooms: ProviderChanges['added'] }) {
  if (!rooms || rooms.size === 0) return null
  const more = rooms.size - rooms.items.length
  return (
    <section className={styles.section}>
      <h3 className={styles.title}>{title}</h3>
      <ul className={styles.rooms}>
        {rooms.items.map((room) => (
          <li key={room.id} className={styles.room}>
            <bdi className={styles.name}>{room.name}</bdi>
            <span className={styles.note}>{describe(room)}</span>
          </li>
        ))}
      </ul>
      {more > 0 && (
        <p className={styles.note}>
          {t('RESERVATIONS.CALENDARS.MORE_ROOMS', '{{count | one: and # more | other: and # more}}', { count: more })}
        </p>
      )}
    </section>
  )
}

const describe = ({ locationName, floorName, eventCount = 0 }: ChangedRoom) =>
  listFacts([
    locationName,
    floorName,
    eventCount > 0 &&
      t(
        'RESERVATIONS.CALENDARS.BOOKINGS_GO',
        '{{count | one: # coming reservation goes, too | other: # coming reservations go, too}}',
        { count: eventCount },
      ),
  ])
