import { timeZoneService, type PlayerTimeZone } from '~/platform/time/time-zone-service'

/** What a player of this maker needs to know before it reaches the server. */
export interface BrightSignConfig {
  ntpServer: string | null
  proxyServer: string | null
  customScript: string | null
  /** As the player names it. */
  timezone: string
  timezoneid: string
  /** A fixed address. Null when the player gets one by DHCP. */
  dhcpSettings: FixedAddress | null
}

export type FixedAddress = Partial<
  Record<'ipAddress' | 'subnetMask' | 'gateway' | 'primaryDns' | 'secondaryDns', string | null>
>

/** How a macro reaches the endpoint that it runs on. */
export interface CiscoConfig {
  version: '9.9' | '9.8'
  username: string | null
  password: string | null
  confirmPassword: string | null
}

export const createBrightSignConfig = (): BrightSignConfig => ({
  ntpServer: null,
  proxyServer: null,
  customScript: null,
  dhcpSettings: null,
  ...inZone(guessZone()),
})

/** Zones that these players don't know by name go by their offset. */
export const inZone = ({ id, gmt, brightSignTimeZone }: PlayerTimeZone) => ({
  timezone: brightSignTimeZone ?? gmt,
  timezoneid: id,
})

export const createCiscoConfig = (): CiscoConfig => ({
  version: '9.9',
  username: null,
  password: null,
  confirmPassword: null,
})

/** Only the older version has to sign in. */
export const isCiscoConfigValid = ({ version, username, password, confirmPassword }: CiscoConfig): boolean =>
  version !== '9.8' || Boolean(username?.trim() && password && password === confirmPassword)

/** The first zone of the list is the device's own. */
function guessZone(): PlayerTimeZone {
  const [own] = timeZoneService.retrieveAllTimeZones()
  if (!own) throw new Error('There are no time zones.')
  return own
}
