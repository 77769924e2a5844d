/** What administrators have settled for a location, by key, such as "channels.public.share". */
export type NetworkProperties = Record<string, { value: string; enabled: boolean }>

/** Whether they allow something. The value says so in any case, and may also be missing. */
export function isPropertyOn(properties: NetworkProperties, key: string): boolean {
  const { value, enabled = false } = properties[key] ?? {}
  return enabled && String(value).toLowerCase() === 'true'
}

/** Servers say in either of two ways that a property is switched off. */
export interface ServerNetworkProperty {
  key: string
  value: string
  disabled?: boolean
  disable?: boolean
}
