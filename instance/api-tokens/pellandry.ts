/*
 * Sets up three sample API tokens: one whose API key is enabled, one that is revoked and one that
 * was refreshed 25 minutes ago.
 */
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import type { Person } from '../core/person'
import type { Program } from '../core/program'
import { fromNow, madeDaysAgo } from '../core/times'
import { maya, zainab } from '../people/pellandry'

/**
 * Made 165 days ago with 200 to go, a token lives 365 days, like those the service makes. Details
 * come last and win over these defaults.
 */
const program = (applicationName: string, { id: userId }: Person, details: Partial<Program> = {}): Program => ({
  id: idOf(`program ${applicationName}`),
  applicationName,
  userId,
  refreshToken: idOf(`token of ${applicationName}`),
  apiKey: idOf(`api key of ${applicationName}`),
  createdBy: 'Maya Okafor',
  expiredAt: fromNow({ days: 200 }),
  ...madeDaysAgo(165),
  ...details,
})

const apiTokens: Program[] = [
  program('Display in the canteen', maya, { description: 'Reads what there is for lunch.', isApiKeyEnabled: true }),
  program('Old intranet', maya, { isRevoked: true, refreshedAt: fromNow({ days: -40 }) }),
  program('Newsletter <b>draft</b>', zainab, { refreshedAt: fromNow({ minutes: -25 }) }),
]

export const records: Organisation = { apiTokens }
