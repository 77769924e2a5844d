import { translateMapsPoi } from '~/data/maps/place-kinds'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { countSeats } from '~/data/reservations/places/place-labels'
import type { Resource } from '~/data/reservations/places/resource'
import { Badge } from '~/kit/feedback/badge'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { ReservationCardResource } from '~/parts/reservations/reservation-card-resource'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { openPlaceEditor } from './place-actions'
import * as styles from './place-columns.css'
import type { ListedResource } from './place-rows'
import { ResourceListProviderCell } from './resource-list-provider-cell'

const { ResourceStatus, ResourceType } = ReservationEnums

/** Without any provider, nobody needs to read whose calendar a place has. */
export const getPlaceColumns = (providers: readonly ReservationProvider[]): TableColumn<ListedResource>[] => [
  {
    name: 'name',
    label: t('RESERVATIONS.RESOURCES.PLACE', 'Place'),
    sortable: true,
    width: '3fr',
    template: ({ item }) => <ReservationCardResource model={item.record} />,
  },
  {
    name: 'subType',
    label: t('COMMON.LABELS.TYPE', 'Type'),
    sortable: true,
    width: '2fr',
    template: ({ item: { record } }) => (
      <span className={styles.lines}>
        <span className={styles.fact}>
          {listFacts([
            translateMapsPoi(record.subType) ?? record.subType,
            record.capacity ? countSeats(record.capacity) : undefined,
          ])}
        </span>
        <Note place={record} />
      </span>
    ),
  },
  ...(providers.length > 0
    ? [
        {
          name: 'provider',
          label: t('RESERVATIONS.RESOURCES.CALENDAR', 'Calendar'),
          sortable: false,
          width: 136,
          template: ({ item: { record } }: { item: ListedResource }) => (
            <ResourceListProviderCell
              provider={providers.find(({ id }) => id === record.provider?.id)}
              providerResource={record.providerResource}
              providerCalendar={record.providerCalendar}
            />
          ),
        },
      ]
    : []),
  {
    name: 'rules',
    label: t('RESERVATIONS.RESOURCES.RULES', 'Rules'),
    sortable: false,
    width: 108,
    template: ({ item }) => <RuleCount {...item} />,
  },
]

/** What is in it, unless nobody can book it. */
function Note({ place }: { place: Resource }) {
  const barrier = sayBarrier(place)
  if (barrier) return <Badge>{barrier}</Badge>
  return <bdi className={styles.note}>{listFacts(place.facilities.map(({ name }) => name))}</bdi>
}

/** What keeps people from booking a room or a desk, whatever its rules say. */
function sayBarrier({ type, status, currentStatus = status, isReservable }: Resource): string | undefined {
  if (currentStatus === ResourceStatus.Inactive) return t('RESERVATIONS.PLACE.INACTIVE', 'Closed')
  const isWorkspace = type === ResourceType.Room || type === ResourceType.Space
  if (isWorkspace && isReservable === false) return t('RESERVATIONS.RESOURCES.NOT_BOOKABLE', 'Can’t be booked')
  return undefined
}

/** Opens them. */
function RuleCount({ record, ruleDisplay: { count, isDirectAssign } }: ListedResource) {
  const own = isDirectAssign && (
    <span className={styles.note}>{t('RESERVATIONS.RESOURCES.OWN_RULES', 'Own rules')}</span>
  )
  const words = (
    <span className={styles.lines}>
      <span className={styles.fact}>
        {count > 0
          ? t('RESERVATIONS.RESOURCES.LIMITS', '{{count | one: # limit | other: # limits}}', { count })
          : t('RESERVATIONS.RESOURCES.NO_LIMITS', 'No limits')}
      </span>
      {own}
    </span>
  )
  return (
    <button type="button" className={styles.rules} onClick={() => void openPlaceEditor(record, 'rules')}>
      {words}
    </button>
  )
}
