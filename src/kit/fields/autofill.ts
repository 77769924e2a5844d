import { kioskHost } from '~/platform/hosts/kiosk-host'

/** What a browser may fill in. At a reception's tablet it would offer guests what those before them have typed. */
export const autofill = (part: string): string => (kioskHost.isEnabled() ? 'off' : part)
