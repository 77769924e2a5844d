import type { Source, SourceGroup } from '~/data/feed-connectors/sources'
import { passportMapper } from '~/data/passports/passport-mapper'
import type {
  FederatedConnectionGroup,
  FederatedSource,
  FederatedSourceGroup,
  ServerConnectionGroup,
} from './federated-connection-group'

/** Makes the console's records of what the server and the outside service send. */
export const federatedSearchMapper = {
  mapFederatedConnectionGroup: ({ updatedAt, passport, ...sent }: ServerConnectionGroup): FederatedConnectionGroup => ({
    ...sent,
    ...(updatedAt && { updatedAt: new Date(updatedAt) }),
    ...(passport && { passport: passportMapper.mapPassport(passport) }),
  }),
  mapFederatedSearchSourceGroup: (sent: SourceGroup): FederatedSourceGroup => withName(sent),
  mapFederatedSearchSource: (sent: Source): FederatedSource => withName(sent),
}

const withName = <Chosen extends SourceGroup>(sent: Chosen) =>
  sent.displayName ? { ...sent, name: sent.displayName } : sent
