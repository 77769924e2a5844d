import { completeAddress, isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'

/** The host, which says what it is about, and never a login that stands before it. */
export function nameAfterAddress(address = ''): string | null {
  return isWebAddress(address) ? new URL(completeAddress(address)).host : null
}

/** Whether a page can be fetched from there. */
export const isWebAddress = (address = ''): boolean =>
  address.trim() !== '' && URL.canParse(completeAddress(address)) && isAllowedAddress(completeAddress(address), 'frame')

export const explainAddress = (address = ''): string | undefined =>
  address.trim() === '' || isWebAddress(address)
    ? undefined
    : t('COMMON.ERRORS.WEB_ADDRESS', 'This is no web address. One looks like “https://harbour.example/menu”.')
