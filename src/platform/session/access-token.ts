import { forgetFirstAsks } from '~/platform/requests/asked-first'

const key = 'jwt'
const domainKey = 'credentialsdomain'

/** Says who somebody is and what they may do, for ten minutes or so. It lasts as long as this tab. */
export const getAccessToken = (): string | null => sessionStorage.getItem(key)
export const storeAccessToken = (token: string): void => sessionStorage.setItem(key, token)

/** The domain that the login belongs to, where an account has one of its own. */
export const getCredentialsDomain = (): string | null => sessionStorage.getItem(domainKey)
export const storeCredentialsDomain = (domain: string): void => sessionStorage.setItem(domainKey, domain)
export const clearCredentialsDomain = (): void => sessionStorage.removeItem(domainKey)

/** Forgets what was fetched for a login. */
export function clearAccessToken(): void {
  sessionStorage.removeItem(key)
  forgetFirstAsks()
  clearCredentialsDomain()
}

/** What a token claims, unchecked: only the server can verify it. Nothing when it can't be read. */
export function decodeToken(token: string | null | undefined): Record<string, unknown> | undefined {
  const claims = token?.split('.')[1]
  if (!claims) return undefined
  try {
    const bytes = Uint8Array.from(atob(claims.replaceAll('-', '+').replaceAll('_', '/')), (one) => one.charCodeAt(0))
    return JSON.parse(new TextDecoder().decode(bytes))
  } catch {
    return undefined
  }
}

/** Milliseconds until a token runs out, below 0 afterwards. Nothing when it doesn't say. */
export function getTimeLeft(token: string | null | undefined): number | undefined {
  const expiry = decodeToken(token)?.exp
  return typeof expiry === 'number' ? expiry * 1000 - Date.now() : undefined
}
