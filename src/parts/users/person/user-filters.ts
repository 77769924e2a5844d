import { useEffect, useState } from 'react'
import type { UserFilters } from '~/data/users/user'
import { userService } from '~/data/users/user-service'
import type { ListFilter } from '~/kit/lists/bar/list-bar'
import { t } from '~/platform/texts/texts'

/** What people can be filtered by. Empty until it is here; lists and forms work without it. */
export function useUserFilters(): UserFilters {
  const [filters, setFilters] = useState<UserFilters>({ homeLocations: [], departments: [] })
  useEffect(() => {
    const reading = userService.getUsersFilters()
    reading.then(setFilters, () => {})
    return reading.cancel
  }, [])
  return filters
}

/** For the bar above a list of people. The buttons are there from the start, so that none moves when the values arrive. */
export const toListFilters = ({ homeLocations, departments }: UserFilters) =>
  [
    {
      name: 'homeLocationIds',
      label: t('USERS.PROFILE.LOCATION', 'Location'),
      items: choicesOf(t('USERS.PROFILE.ALL_LOCATIONS', 'All locations'), homeLocations),
    },
    {
      name: 'departments',
      label: t('USERS.PROFILE.DEPARTMENT', 'Department'),
      items: choicesOf(t('USERS.PROFILE.ALL_DEPARTMENTS', 'All departments'), departments),
    },
  ] as const

const choicesOf = (all: string, values: UserFilters['departments']): ListFilter['items'] => [
  { value: 'all', label: all },
  ...values.map(({ value, name }) => ({ value, label: name })),
]
