import { locationTree } from '~/data/maps/location-tree'
import { useLoaded } from '~/kit/layout/use-loaded'
import type { ChosenNetwork } from '~/parts/locations/chosen-network'
import { RAZEnums } from '~/platform/enums/raz-enums'

/** "Pellandry › North Coast": where a location lies, from the top. Of a floor, its building counts too. */
export function useWayDown(location: ChosenNetwork | null): string | undefined {
  const { result: tree } = useLoaded(() => locationTree.getNetworkTree())
  const node = tree?.networkLookup.get(location?.networkId ?? location?.id ?? '')
  if (!node) return undefined
  const names = locationTree.getNetworkBreadcrumbs(node).map(({ name }) => name)
  const above = location?.type === RAZEnums.NetworkType.Floor ? names : names.slice(0, -1)
  return above.slice(0, 2).join(' › ') || undefined
}
