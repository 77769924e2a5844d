/*
 * Turns the account's reservation configuration into the few fields of the integration page and
 * sends back those that changed. The draft reads both the first configuration and the answer to a
 * save with `readIntegrations`, so the two take the same shape. Saving conference accounts reads
 * the configuration once more first, since their list goes out as a whole.
 */
import { configurationClient } from '~/data/reservations/settings/configuration-client'
import type { ReservationConfiguration } from '~/data/reservations/settings/reservation-configuration'
import { createDraft, type Draft } from '~/parts/editing/draft'
import { byField, type Change, findChangedFields, repeatChange } from '~/platform/changes'
import { t } from '~/platform/texts/texts'
import { saveReservationSettings } from '../save-settings'

/** Accounts elsewhere that bookings go through. */
export interface IntegrationSettings {
  /** For the add-in of outside calendars. */
  plugin: ChosenPassport
  isConferencingEnabled: boolean
  isPrePopulateEnabled: boolean
  /** Those that host meetings, by who hosts them, in small letters: "webex". */
  conferencing: ConferencingPassports
}

type ChosenPassport = { id: string } | null
type ConferencingPassports = Readonly<Record<string, ChosenPassport>>

export const createIntegrationDraft = (configuration: ReservationConfiguration): Draft<IntegrationSettings> =>
  createDraft(readIntegrations(configuration), saveIntegrations, {
    readAnswer: readIntegrations,
    failure: t('RESERVATIONS.SETTINGS.INTEGRATIONS_NOT_SAVED', 'Failed to save Integration configurations'),
  })

export function readIntegrations(configuration: ReservationConfiguration): IntegrationSettings {
  // Just the first calendar passport counts. Hosts are keyed in small letters, so `Zoom` is found
  // under `zoom`, and of two passports with the same type the later one stays.
  const { pluginPassports: [plugin] = [], conferencePassports = [] } = configuration
  return {
    plugin: plugin ? { id: plugin.id } : null,
    isConferencingEnabled: configuration.isConferencingEnabled === true,
    isPrePopulateEnabled: configuration.isConferencingPrePopulateEnabled === true,
    conferencing: Object.fromEntries(conferencePassports.map(({ id, type }) => [type.toLowerCase(), { id }])),
  }
}

async function saveIntegrations(change: Change<IntegrationSettings>): Promise<ReservationConfiguration> {
  const { plugin, isConferencingEnabled, isPrePopulateEnabled, conferencing } = findChangedFields(
    change.before,
    change.after,
  )
  // Undefined means unchanged and is left out, while null means that somebody cleared the choice:
  // a plugin of null goes out as an empty list.
  return saveReservationSettings(
    configurationClient.patchConfigurations({
      ...(plugin !== undefined && { pluginPassportIds: plugin ? [plugin.id] : [] }),
      ...(isConferencingEnabled !== undefined && { isConferencingEnabled }),
      ...(isPrePopulateEnabled !== undefined && { isConferencingPrePopulateEnabled: isPrePopulateEnabled }),
      ...(conferencing && { conferencePassportIds: await joinConferencing(change) }),
    }),
  )
}

/** Servers replace the list, and somebody else may have chosen another host's account meanwhile. */
async function joinConferencing({ before, after }: Change<IntegrationSettings>): Promise<string[]> {
  const current = readIntegrations(await configurationClient.getConfigurations())
  // With zoom A before, zoom A and webex W after, and zoom B on the server by now, this gives B
  // and W, because webex alone was changed here.
  const joined = repeatChange<ConferencingPassports>(
    current.conferencing,
    { before: before.conferencing, after: after.conferencing },
    byField(),
  )
  // A host whose account was cleared holds null and drops out of the list.
  return Object.values(joined).flatMap((passport) => passport?.id ?? [])
}
