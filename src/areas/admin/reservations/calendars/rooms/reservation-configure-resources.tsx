import { ListFilter } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type {
  ProviderFilter,
  ProviderResource,
  ProviderRoomQuery,
} from '~/data/reservations/outside-calendars/reservation-provider'
import { Button } from '~/kit/buttons/button'
import { Chip } from '~/kit/fields/chip'
import { NameGroup } from '~/kit/lists/items/name-group'
import { EmptyState } from '~/kit/lists/states/empty-state'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { ItemTable } from '~/kit/lists/table/item-table'
import type { TableColumn } from '~/kit/lists/table/table-columns'
import { wrappingRow } from '~/kit/styles/arranging.css'
import { bold, soft } from '~/kit/styles/text.css'
import { modalService } from '~/platform/dialogs'
import { deepCopy } from '~/platform/records'
import { t } from '~/platform/texts/texts'
import type { ProviderDraft } from '../provider-draft'
import { ForAllRooms } from '../reservation-sync-settings'
import { getFilterLabel } from './filter-choices'
import * as styles from './rooms.css'

/** Which rooms of the chosen buildings come: the filters, and what they leave. */
export const ReservationConfigureResources = observer(function ReservationConfigureResources({
  draft,
}: {
  draft: ProviderDraft
}) {
  const { provider, mapping, mayChangeAll } = draft
  const { filters } = draft.state
  const [totalItems, setTotalItems] = useState<number>()
  const lastQuery = useRef<ProviderRoomQuery>(undefined)

  const getResources = (criteria: ListCriteria) => {
    const rules = deepCopy(draft.getRules())
    lastQuery.current = { rules, criteria }
    return providerClient
      .getProviderResourcesByMappings(provider.id, mapping.list.mappings, rules, criteria)
      .map(({ items, size }) => ({ items, size: size > 0 ? size : items.length }))
  }
  const edit = async (model?: ProviderFilter) => {
    const saved = await modalService.ask({
      component: 'reservationConfigureResourcesFilter',
      size: 'reservation-configure-resources-filter',
      resolve: {
        provider: { ...provider, mappings: mapping.list.mappings },
        resourceQuery: deepCopy(lastQuery.current),
        model,
      },
    })
    if (saved) draft.setFilters(model ? filters.map((one) => (one === model ? saved : one)) : [...filters, saved])
  }
  const deleteFilter = (filter: ProviderFilter) => draft.setFilters(filters.filter((one) => one !== filter))
  return (
    <>
      {!mayChangeAll && <ForAllRooms />}
      {(filters.length > 0 || mayChangeAll) && (
        <div className={wrappingRow} role="group" aria-label={t('RESERVATIONS.CALENDARS.FILTERS', 'Filters')}>
          {filters.map((filter, index) => (
            <Chip
              key={index}
              size="large"
              onClick={mayChangeAll ? () => void edit(filter) : undefined}
              onDelete={mayChangeAll ? () => deleteFilter(filter) : undefined}
              deleteButtonA11yLabel={t('COMMON.ACTIONS.REMOVE_NAME', 'Remove {{name}}', {
                name: getFilterLabel(filter),
              })}
            >
              {getFilterLabel(filter)}
            </Chip>
          ))}
          {mayChangeAll && (
            <Button category="blind" size="small" icon={ListFilter} onClick={() => void edit()}>
              {t('RESERVATIONS.CALENDARS.ADD_FILTER', 'Add filter')}
            </Button>
          )}
        </div>
      )}
      {totalItems !== undefined && (
        <p role="status" className={bold}>
          {t(
            'RESERVATIONS.CALENDARS.ROOMS_LEFT',
            '{{count | one: # room can be booked here | other: # rooms can be booked here}}',
            { count: totalItems },
          )}
        </p>
      )}
      <ItemTable
        aria-label={t('RESERVATIONS.CALENDARS.ROOMS', 'Rooms')}
        columns={getColumns()}
        retrieveItemsAsync={getResources}
        // Other filters leave other rooms.
        query={{ filters: filters.map((filter, index) => ({ key: `${index}`, value: JSON.stringify(filter) })) }}
        paging={{ type: 'paged', itemsPerPage: 100 }}
        showHeader
        showHeaderWhenNoData
        onCountChange={setTotalItems}
        onClearSearch={mayChangeAll ? () => draft.setFilters([]) : undefined}
        emptyState={
          <EmptyState
            title={t('RESERVATIONS.CALENDARS.NO_ROOMS', 'No rooms')}
            text={t('RESERVATIONS.CALENDARS.NO_ROOMS_HINT', 'None of the buildings that you import has any.')}
          />
        }
      />
    </>
  )
})

const getColumns = (): TableColumn<ProviderResource>[] => [
  { name: 'name', label: t('RESERVATIONS.CALENDARS.PROPERTY_ROOM', 'Resource') },
  {
    name: 'location',
    label: t('COMMON.LABELS.LOCATION', 'Location'),
    class: 'hide-column-sm',
    template: ({ item }) => (
      <span className={styles.place}>
        <bdi>{item.building}</bdi>
        <bdi className={soft}>{item.floor}</bdi>
      </span>
    ),
  },
  {
    name: 'facilities',
    label: t('RESERVATIONS.CALENDARS.PROPERTY_AMENITIES', 'Amenities'),
    class: 'hide-column-sm',
    template: ({ item: { providerFacilities } }) =>
      providerFacilities.length === 0 ? (
        '-'
      ) : (
        <NameGroup
          title={t('RESERVATIONS.CALENDARS.PROPERTY_AMENITIES', 'Amenities')}
          items={providerFacilities.map((name) => ({ name }))}
          maxItems={4}
        />
      ),
  },
]
