/**
 * What administrators have settled for a location, by key, such as "channels.public.share". Compare the values without
 * regard to case.
 */
export type NetworkProperties = Record<string, { value: string; enabled: boolean }>

/** Servers say in either of two ways that a property is switched off. */
export interface ServerNetworkProperty {
  key: string
  value: string
  disabled?: boolean
  disable?: boolean
}
