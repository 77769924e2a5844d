/*
 * Turns what somebody typed into a full web address, or undefined if it won't do, and tells
 * whether two addresses share a host.
 */
import { completeAddress, isWebAddress } from '~/platform/texts/addresses'

/** The web address that somebody means, if others can reach it too. */
export function readPageAddress(typed: string): string | undefined {
  if (!isWebAddress(typed)) return undefined
  const { href, hostname } = new URL(completeAddress(typed))
  // A dot admits domain names and a colon IPv6 hosts. The app's own host passes even without
  // either, as `localhost` would.
  const isReachable = /[.:]/.test(hostname) || hostname === window.location.hostname
  return isReachable ? href : undefined
}

export const isSameSite = (one: string, other: string): boolean => hostOf(one) === hostOf(other)

const hostOf = (address: string) => (URL.canParse(address) ? new URL(address).hostname.replace(/^www\./, '') : address)
