/** A location: the organisation itself, a region, a campus or a building. */
export interface Network extends NetworkDetails, NetworkCounts {
  _dtoType: 'networkNetwork'
  /** Null for a top location, as far as the server names the one above at all. */
  parent: { id: string; name: string } | null
  /** The language that people here speak; English unless somebody has said otherwise. */
  defaultLanguageKey: string
  /** The locations below, when they were asked for. */
  subNetworks: Network[]
}

/** A location as the server sends it. Counts of nothing may be missing. */
export interface ServerNetwork extends NetworkDetails, Partial<Record<keyof NetworkCounts, number | null>> {
  parent?: { id: string; name: string } | null
  defaultLanguageKey?: string
  networks?: (ServerNetwork | Record<string, never>)[]
}

interface NetworkDetails {
  id: string
  name: string
  /** See `RAZEnums.NetworkType`. */
  type?: string
  /** Missing, or the empty id, for a top location. */
  parentId?: string
  createdAt?: string
  updatedAt?: string
  /** Its settings, by their names. */
  configuration?: Record<string, unknown>
}

interface NetworkCounts {
  deviceCount: number
  /** Devices with one assigned channel, and with several published ones. */
  singleChannelDeviceCount: number
  multiChannelDeviceCount: number
  /** The same in all locations below. */
  subNetworkDeviceCount: number
  subNetworkMultiChannelDeviceCount: number
  subNetworkSingleChannelDeviceCount: number
  deviceGroupCount: number
  subNetworkCount: number
}
