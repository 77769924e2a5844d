import { useQuery } from '@tanstack/react-query'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { findPraiseType, praiseTypes } from './praise-types'

/** What somebody is praised for, in words. Some organisations have praises of their own, which take a moment to read. */
export function usePraiseTitle(praiseType = ''): string | undefined {
  const isOwn = praiseType !== '' && !Object.hasOwn(praiseTypes, praiseType)
  const { customPraises, isPending } = useCustomPraises(isOwn)
  if (!isOwn) return findPraiseType(praiseType).text()
  const own = customPraises?.find(({ name }) => name === praiseType)
  return own?.title ?? (isPending ? undefined : findPraiseType(praiseType).text())
}

/** What people here praise each other for in place of the usual types, if the organisation has settled that. */
export function useCustomPraises(enabled = true) {
  const { data, isPending } = useQuery(
    {
      queryKey: ['globalConfiguration'],
      queryFn: () => feedConfigurationClient.getConfiguration(),
      enabled,
      staleTime: Infinity,
    },
    ovQueryClient,
  )
  return { customPraises: data?.customPraises, isPending }
}
