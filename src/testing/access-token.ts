import { storeAccessToken } from '~/platform/session/access-token'
import type { CurrentUser } from '~/platform/session/authorization-service'

/** Makes somebody the signed-in person, with just these claims in their access token. No instance is asked. */
export function holdAccessToken(user: Partial<CurrentUser> = {}): void {
  const claims = {
    exp: user.createdAt ?? 1,
    user: {
      CurrentAccess: {
        UserGuid: user.id ?? 'me',
        Roles: user.roles ?? [],
        Permissions: user.permissions ?? [],
        Extensions: user.extensions ?? [],
        Features: user.features ?? {},
      },
      CurrentSession: { CurrentAccountId: user.accountId ?? 'A', CurrentNetworkId: user.networkId ?? 'L1' },
    },
  }
  storeAccessToken(`.${btoa(JSON.stringify(claims))}.`)
}
