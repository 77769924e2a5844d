import { useQuery } from '@tanstack/react-query'
import { feedConfigurationClient } from '~/data/feeds/feed-configuration-client'
import { ovQueryClient } from '~/parts/screens/query-client'
import { findPraiseType, praiseTypes } from './praise-types'

/** What somebody is praised for, in words. Some organisations have praises of their own, which take a moment to read. */
export function usePraiseTitle(praiseType = ''): string | undefined {
  const isOwn = praiseType !== '' && !Object.hasOwn(praiseTypes, praiseType)
  const { data, isPending } = useQuery(
    {
      queryKey: ['globalConfiguration'],
      queryFn: () => feedConfigurationClient.getConfiguration(),
      enabled: isOwn,
      staleTime: Infinity,
    },
    ovQueryClient,
  )
  if (!isOwn) return findPraiseType(praiseType).text()
  const own = data?.customPraises?.find(({ name }) => name === praiseType)
  return own?.title ?? (isPending ? undefined : findPraiseType(praiseType).text())
}
