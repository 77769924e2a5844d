import { useQuery } from '@tanstack/react-query'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { generateGlobalSearchOptions } from '~/data/search/global-search-options'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'

/** The tabs of the search that the person's sections allow. Nothing until the menu has answered. */
export function useSearchTabs(): string[] | undefined {
  const { data: menu, isError } = useQuery(
    {
      queryKey: ['searchMenu'],
      queryFn: sectionMenuHelper.getMySectionMenu,
      // Whoever comes back from a hit finds the list at once.
      staleTime: 60_000,
      gcTime: 30 * 60_000,
      // Once for each opening, not with each letter.
      retry: false,
      retryOnMount: false,
    },
    ovQueryClient,
  )
  const findsPeople = menu?.some(({ key }) => key === ConsoleEnums.SectionMenu.People)
  return menu || isError
    ? generateGlobalSearchOptions(menu).filter((name) => findsPeople || name !== UniversalSearchEnums.Types.People)
    : undefined
}
