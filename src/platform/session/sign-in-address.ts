import { SystemEnums } from '~/platform/enums/system-enums'
import { address, encodeValue, withQuery, type Address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import {
  dropFromQueries,
  dropFromQuery,
  getRelativeAddress,
  getRoutePath,
  loadPage,
  namesOfLogin,
} from '~/platform/router/page-address'
import { isHttpUrl } from '~/platform/texts/addresses'

const { Key, Path } = SystemEnums

export const filterQueryString = (query: string): string => dropFromQuery(query, namesOfLogin)

/** Where people are now, for the sign-in page to lead them back to. The way out would sign them out again at once. */
export function getReturnAddress(): string {
  const [page = '', ...route] = dropFromQueries(getRelativeAddress(), namesOfLogin).split('#')
  return getRoutePath() === '/logout' ? page : [page, ...route].join('#')
}

/** The organisation's sign-in page for people who have to sign in themselves, even if the browser knows them. */
export function generateLoginUrl(returnUrl?: string): Address {
  const page = address`${configurationService.getInstanceBaseUrl()}/app/login.aspx?enableRememberMe=false`
  return withQuery(page, returnUrl ? `ReturnUrl=${encodeValue(returnUrl)}` : '')
}

/** The sign-in page for people who were here before. It tells them when their session has ended. */
export function getSignInPage(returnUrl: string, hasEnded: boolean): Address {
  const page = address`${configurationService.getInstanceBaseUrl()}/app/login.aspx`
  return withQuery(page, `timeout=${hasEnded}&ReturnUrl=${encodeValue(returnUrl)}`)
}

/** The server's own address for people who have signed out, or the sign-in page when it names none. */
export const getLogoutUrl = (logoutPath: string): string =>
  isHttpUrl(logoutPath) ? logoutPath : `${configurationService.getInstanceBaseUrl()}${Path.SignIn}`

/** Starts the client again, to end on the page of `returnUrl`. */
export function reload(returnUrl?: string): void {
  const page = address`${configurationService.getConsoleBaseUrl()}`
  loadPage(withQuery(page, returnUrl ? `${Key.ReturnUrl}=${encodeValue(returnUrl)}` : ''))
}
