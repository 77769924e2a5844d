import { completeAddress, isWebAddress } from '~/platform/texts/addresses'

/** The host, which says what it is about, and never a login that stands before it. */
export function nameAfterAddress(address = ''): string | null {
  return isWebAddress(address) ? new URL(completeAddress(address)).host : null
}
