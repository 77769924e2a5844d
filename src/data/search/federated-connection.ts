import type { FederatedPassportMode, FederatedUserStatus } from '~/platform/enums/federated-search-enums'
import type { ValueOf } from '~/platform/enums/value-of'

/** A connection to an outside service, as it stands for the signed-in person. */
export interface FederatedConnection {
  id: string
  name: string
  provider: {
    /** One of `FederatedProviderKey`. */
    key?: string
    /** Where people sign in. */
    passportApplicationName?: string
  }
  passportPreference?: ValueOf<typeof FederatedPassportMode>
  userStatus?: ValueOf<typeof FederatedUserStatus>
}
