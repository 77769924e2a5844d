/*
 * Shows the same people twice, as a grid of cards and as a table, to compare the two list
 * components. Both get one shared set of search text, orders and department filter, and both read
 * through the same service call. They differ in how rows are drawn, in when checkboxes appear and
 * in paging: the grid fetches 12 at a time on demand, the table shows pages of 10.
 */
import type { User } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import { Card } from '~/kit/layout/card'
import { PageSection } from '~/kit/layout/page-parts'
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import { SearchableGrid } from '~/kit/lists/grid/searchable-grid'
import type { ListCriteria } from '~/kit/lists/store/list-record'
import { SearchableTable } from '~/kit/lists/table/searchable-table'
import { Avatar } from '~/kit/media/avatar'
import { softOnGrey } from '~/kit/styles/text.css'
import { useUserFilters } from '~/parts/users/person/user-filters'
import { t } from '~/platform/texts/texts'
import { peopleColumns, peopleOrders } from './people-columns'
import * as styles from './layout-1-preview.css'

/** Lists: the organisation's people as cards and as rows. */
export default function LayoutSamplesControler1Preview() {
  const { departments } = useUserFilters()
  // Spread into both lists, so a change here reaches the grid and the table alike. It is built
  // anew on each render and so follows the departments that the hook returns at that moment.
  const options = {
    typeLabel: 'colleague' as const,
    searchPlaceholder: t('SAMPLES.PEOPLE.SEARCH', 'Name, job or department'),
    sortItems: peopleOrders(),
    filters: [departmentFilter(departments)],
  }
  // Passes the criteria on untouched, which leaves searching, sorting and filtering to the
  // service.
  const readPeople = (criteria: ListCriteria) => userService.getProfilesUsers(criteria)
  return (
    <>
      <PageSection title={t('SAMPLES.LAYOUTS.GRID', 'Grid')}>
        <SearchableGrid
          options={{
            ...options,
            gridOptions: {
              'aria-label': t('SAMPLES.LAYOUTS.GRID', 'Grid'),
              itemTemplate: PersonCard,
              itemWidth: 200,
              checkBox: 'onhover',
              paging: { type: 'ondemand', itemsPerPage: 12 },
              retrieveItemsAsync: readPeople,
            },
          }}
        />
      </PageSection>
      <PageSection title={t('SAMPLES.LAYOUTS.TABLE', 'Table')}>
        <SearchableTable
          options={{
            ...options,
            tableOptions: {
              'aria-label': t('SAMPLES.LAYOUTS.TABLE', 'Table'),
              columns: peopleColumns(),
              showHeader: true,
              sortable: true,
              checkBox: 'always',
              paging: { type: 'paged', itemsPerPage: 10 },
              retrieveItemsAsync: readPeople,
            },
          }}
        />
      </PageSection>
    </>
  )
}

/**
 * The avatar is marked decorative because the name stands right below it as text. The bdi element
 * keeps a name written from right to left from disturbing what surrounds it.
 */
const PersonCard = ({ item: { name, jobTitle, avatar } }: { item: User }) => (
  <Card isFlat className={styles.person}>
    <Avatar url={avatar} text={name} size={64} isDecorative />
    <b>
      <bdi>{name}</bdi>
    </b>
    <span className={softOnGrey}>{jobTitle}</span>
  </Card>
)

/**
 * Puts the "all" choice ahead of the departments, so two departments give three items, and with
 * none loaded "all" still stands there alone.
 */
const departmentFilter = (departments: { value: string; name: string }[]): ListFilter => ({
  name: 'departments',
  label: t('SAMPLES.PEOPLE.DEPARTMENT', 'Department'),
  items: [
    { value: 'all', label: t('SAMPLES.PEOPLE.ALL_DEPARTMENTS', 'All departments') },
    ...departments.map(({ value, name }) => ({ value, label: name })),
  ],
})
