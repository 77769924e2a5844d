import { getLocalTimeZone } from '@internationalized/date'
import { CalendarDays } from 'lucide-react'
import { useState } from 'react'
import { getUserRoleItems } from '~/data/users/user-roles'
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import { PanelFilter } from '~/kit/lists/bar/panel-filter'
import type { ListQuery } from '~/kit/lists/store/list-record'
import { areDaysValid, daysOf } from '~/kit/pickers/day-instants'
import { DateRangeField } from '~/kit/pickers/range-fields'
import { t } from '~/platform/texts/texts'
import { daterange } from '~/platform/time/format'

type FilterName = 'statuses' | 'roles' | 'enrollmentDateRange'
const enrollment = 'enrollmentDateRange'

/** What a list can be narrowed by. Some entries of the side menu are about one status already. */
export function getUserFilters(groupId: string): ListFilter<FilterName>[] {
  if (groupId === 'requests') return []
  const any = { value: 'all', label: t('COMMON.LABELS.ANY', 'Any') }
  const roles = {
    name: 'roles',
    label: t('USERS.FILTERS.ROLE', 'Role'),
    // Whoever only looks on has none.
    items: [any, ...getUserRoleItems().filter(({ value }) => value !== 'viewer')],
  } as const
  if (groupId === 'pending') return [roles]
  // Without choices, the bar leaves it to its `EnrollmentFilter`.
  const enrolled = { name: enrollment, items: [] } as const
  if (groupId === 'suspended') return [roles, enrolled]
  const statuses = {
    name: 'statuses',
    label: t('COMMON.LABELS.STATUS', 'Status'),
    items: [
      any,
      { value: 'active', label: t('USERS.STATUS.ACTIVE', 'Active') },
      { value: 'pending', label: t('USERS.STATUS.PENDING', 'Invited') },
      { value: 'suspended', label: t('USERS.STATUS.SUSPENDED', 'Suspended') },
    ],
  } as const
  return [statuses, roles, enrolled]
}

const isAboutInvited = ({ filters = [] }: ListQuery) =>
  filters.some(({ key, value }) => key === 'statuses' && value === 'pending')

/** Whoever is only invited hasn't joined on any day. */
export const withoutIdleFilters = (query: ListQuery): ListQuery =>
  isAboutInvited(query) ? { ...query, filters: query.filters?.filter(({ key }) => key !== enrollment) } : query

interface Props {
  value: ListQuery
  filters: readonly ListFilter[]
  onChange(query: ListQuery): void
}

/** Between which days people joined. */
export function EnrollmentFilter({ value: query, filters, onChange }: Props) {
  if (!filters.some(({ name }) => name === enrollment) || isAboutInvited(query)) return null
  const { filters: chosen = [] } = query
  const range = String(chosen.find(({ key }) => key === enrollment)?.value ?? '')
  const [startDate, end = ''] = range.split('/')
  const days = { startDate, endDate: end && new Date(Date.parse(end) - 1) }
  const choose = (value: string) => {
    const others = chosen.filter(({ key }) => key !== enrollment)
    onChange({ ...query, filters: value ? [...others, { key: enrollment, value }] : others })
  }
  const pickDays = () => <DaysPicker days={days} onChange={choose} />
  return (
    <PanelFilter
      icon={CalendarDays}
      name={
        areDaysValid(daysOf(days)) ? daterange(days.startDate, days.endDate, 'd') : t('USERS.FILTERS.JOINED', 'Joined')
      }
      isOn={range !== ''}
      title={t('USERS.FILTERS.JOINED_WHEN', 'When did they join?')}
      picker={pickDays}
    />
  )
}

/** Keeps one day until the other is chosen too. */
function DaysPicker({ days, onChange }: { days: Parameters<typeof daysOf>[0]; onChange(range: string): void }) {
  const [chosen, setChosen] = useState(() => daysOf(days))
  return (
    <DateRangeField
      clearable
      value={chosen}
      onChange={(next) => {
        setChosen(next)
        onChange(writeDays(next))
      }}
    />
  )
}

/** From the first moment of the first day to the one after the last. Empty unless both days are there. */
export function writeDays({ start, end }: ReturnType<typeof daysOf>): string {
  if (!start || !end || start.compare(end) > 0) return ''
  return [start, end.add({ days: 1 })].map((day) => day.toDate(getLocalTimeZone()).toISOString()).join('/')
}
