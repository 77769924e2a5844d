import { UserRound } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { createKnownRecords } from '~/parts/records/known-records'
import { findPerson } from '~/parts/users/person-rows'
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
  useEffect(() => void knownPeople.resolve(idsIn(chosen)), [chosen])
  const owners = idsIn(chosen).map((id) => knownPeople.find(id) ?? { id, name: '…' })
  const choose = (ids: readonly (string | undefined)[]) => {
    const value = ids.filter(Boolean).join(',')
    const others = filters.filter(({ key }) => key !== ownerFilter)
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

const idsIn = (chosen: string): string[] => chosen.split(',').filter(Boolean)

const knownPeople = createKnownRecords(async (ids) => {
  const people = await Promise.all(ids.map((id) => findPerson(id).catch(() => undefined)))
  return people.flatMap((person) => (person?.id ? [{ ...person, id: person.id }] : []))
})
