/*
 * A filter for report lists by the person who made them. The choice lives in the query's filters
 * alone; the person's name is looked up from the id found there.
 */
import { UserRound } from 'lucide-react'
import { useNamedRow } from '~/kit/fields/use-named-row'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { findPerson, type PickedPerson } from '~/parts/users/person-rows'
import { UserField } from '~/parts/users/user-field'
import { t } from '~/platform/texts/texts'

const key = 'createdbyuserid'

/** Whose reports a list shows. */
export function CreatorFilter({ value: query, onChange }: { value: ListQuery; onChange(query: ListQuery): void }) {
  const { filters = [] } = query
  const id = filters.find((filter) => filter.key === key)?.value
  // The query holds just an id, so the row starts with an empty name and the button shows
  // 'Creator' until there is one.
  const person = useNamedRow<PickedPerson>(id ? { id: String(id), name: '' } : null, findPerson)
  const choose = (personId: string | undefined) => {
    // The old entry goes first, so there is at most one creator. Other filters stay, and clearing
    // the field adds nothing back.
    const others = filters.filter((filter) => filter.key !== key)
    onChange({ ...query, filters: personId ? [...others, { key, value: personId }] : others })
  }
  // Reads `creator`, which is set below; that works because this runs only once the picker is
  // drawn.
  const pickCreator = (close: () => void) => (
    <UserField
      aria-label={creator}
      allowEmptyValue
      value={person && { ...person, id: person.id ?? '' }}
      onChange={(chosen) => {
        choose(chosen?.id)
        close()
      }}
    />
  )
  const creator = t('REPORTS.LABELS.CREATOR', 'Creator')
  return (
    <PanelFilter
      icon={UserRound}
      name={person?.name || creator}
      isOn={Boolean(id)}
      title={creator}
      picker={pickCreator}
    />
  )
}
