/*
 * Lets people pick owners and keeps the choice in the list's query, as one filter whose value is
 * the ids joined by commas. The component has no state of its own: it reads the ids from the
 * query, has `knownPeople` find the people, and hands a new query to `onChange` with each choice.
 */
import { UserRound } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { knownPeople } from '~/parts/users/known-people'
import { UsersField } from '~/parts/users/user-field'
import { itemCount } from '~/platform/texts/item-count'
import { t } from '~/platform/texts/texts'
import { ownerFilter } from './space-filters'
import * as styles from './spaces.css'

interface Props {
  value: ListQuery
  onChange(query: ListQuery): void
}

/** Narrows the spaces to those that some people have begun. */
export const SpacesOwnerFilter = observer(function SpacesOwnerFilter({ value: query, onChange }: Props) {
  const { filters = [] } = query
  const chosen = String(filters.find(({ key }) => key === ownerFilter)?.value ?? '')
  // Splitting an empty text gives one empty id, which has to go before people are looked up.
  const owners = knownPeople.useNamed(chosen.split(',').filter(Boolean))
  const choose = (ids: readonly (string | undefined)[]) => {
    const value = ids.filter(Boolean).join(',')
    const others = filters.filter(({ key }) => key !== ownerFilter)
    // When nobody is left, the filter goes entirely instead of staying with an empty value. The
    // other filters are kept.
    onChange({ ...query, filters: value ? [...others, { key: ownerFilter, value }] : others })
  }
  const name = t('SPACES.FILTERS.OWNER', 'Owner')
  const picker = () => (
    <div className={styles.picker}>
      <UsersField
        aria-label={name}
        placeholder={t('SPACES.FILTERS.SEARCH_OWNERS', 'Search owners...')}
        value={owners}
        onChange={(people) => choose(people.map(({ id }) => id))}
      />
    </div>
  )
  return (
    <PanelFilter
      icon={UserRound}
      name={owners.length > 1 ? itemCount(owners.length, 'user') : (owners[0]?.name ?? name)}
      isOn={owners.length > 0}
      title={t('SPACES.FILTERS.WHOSE', 'Who began the space?')}
      picker={picker}
    />
  )
})
