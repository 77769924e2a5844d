import { deepCopy } from '~/platform/records'

/** Terms of use, in one version, and whether the signed-in person has accepted it. */
export interface Agreement {
  /** Such as "eula". */
  type: string
  version: string
  /** Markup. */
  body?: string
  /** Says which text it was that somebody has accepted. */
  bodyChecksum?: string
  /** "Accepted" once they have. */
  status?: string
  acceptedAt?: Date
}

export type ServerAgreement = Omit<Agreement, 'acceptedAt'> & { acceptedAt?: string }

/** By name: the newest version, and the one that the person accepted last. */
export type Agreements<One = Agreement> = Record<string, { latest?: One | null; accepted?: One | null }>

export const agreementMapper = {
  mapAgreement(sent: ServerAgreement): Agreement {
    const { acceptedAt, ...agreement } = deepCopy(sent)
    return { ...agreement, ...(acceptedAt && { acceptedAt: new Date(acceptedAt) }) }
  },

  mapAgreements: (sent: Agreements<ServerAgreement>): Agreements =>
    Object.fromEntries(
      Object.entries(sent).map(([name, { latest, accepted, ...more }]) => [
        name,
        {
          ...more,
          latest: latest && agreementMapper.mapAgreement(latest),
          accepted: accepted && agreementMapper.mapAgreement(accepted),
        },
      ]),
    ),
}
