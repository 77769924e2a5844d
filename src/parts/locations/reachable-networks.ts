import { networkService } from '~/data/locations/network-service'

/** How many locations somebody can choose from. */
export const countNetworks = () => networkService.getNetworks({ maxResults: 0 }).map(({ size }) => size)

/** Undefined for one that somebody can't reach. */
export const findNetwork = (id: string) =>
  networkService.getNetworks({ filters: [{ key: 'ids', value: id }], limit: 1 }).map(({ items }) => items[0])
