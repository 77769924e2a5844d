import { useQuery } from '@tanstack/react-query'
import { sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { cancelledBy } from '~/parts/screens/api-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { ConsoleEnums } from '~/platform/enums/console-enums'

/** Asked once while somebody searches, not again with each letter, and whoever can't be told about may do less. */
const onceForEachOpening = { staleTime: Infinity, gcTime: 0, retry: false, retryOnMount: false } as const

/** Whether the menu has the section of people. Who doesn't have it finds no colleagues. */
export const useMayFindPeople = () =>
  useQuery(
    {
      ...onceForEachOpening,
      queryKey: ['mayFindPeople'],
      queryFn: () => sectionMenuHelper.hasAccessToSection(ConsoleEnums.SectionMenu.People),
    },
    ovQueryClient,
  )

export const useMayPost = () =>
  useQuery(
    {
      ...onceForEachOpening,
      queryKey: ['mayPost'],
      queryFn: ({ signal }) => cancelledBy(signal, quickPostHelper.canPost()),
    },
    ovQueryClient,
  )
