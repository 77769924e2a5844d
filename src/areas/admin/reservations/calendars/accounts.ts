import { modalHelper } from '~/data/dialogs/modal-helper'
import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type { PassportProvider, ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { modalService } from '~/platform/dialogs'
import { serviceUtils } from '~/platform/requests/service-utils'
import { escapeHtml } from '~/platform/texts/markup'
import { listFacts } from '~/platform/texts/phrases'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** "Almanac, rooms@pellandry.example": organisations have several at one calendar. */
export const nameAccount = ({ id, appDisplayName, appAccountName }: PassportProvider): string =>
  listFacts([appDisplayName, appAccountName]) || id

/** All that can become a provider, or only those of one calendar. */
export const readAccounts = (type?: string): PromiseLike<PassportProvider[]> =>
  serviceUtils
    .getAllItemsPaged(providerClient.getPassportProviders, { limit: 100 })
    .map(({ items }) => (type ? items.filter((account) => account.type === type) : items))

/** What follows an account here in the same way. */
export const readProvidersOf = ({ id }: PassportProvider, syncType: string | undefined) =>
  serviceUtils
    .getAllItemsPaged(providerClient.getProviders, { limit: 100 })
    .map(({ items }) => items.filter((one) => one.passportId === id && one.syncType === syncType))

/** Asks where others have its rooms: those that are there twice are free at one of them, and two people book the same. */
export const mayConnect = async (account: PassportProvider, others: readonly ReservationProvider[]): Promise<boolean> =>
  others.every(({ isSetupRequired }) => isSetupRequired) ||
  modalService.confirm({
    title: t('RESERVATIONS.CALENDARS.CONNECT_AGAIN', 'Connect it once more?'),
    content: t(
      'RESERVATIONS.CALENDARS.CONNECTED',
      '{{name}} is connected already. Rooms that follow both would be there twice.',
      { name: escapeHtml(nameAccount(account)) },
    ),
    confirmLabel: t('RESERVATIONS.CALENDARS.CONNECT_SECOND', 'Connect once more'),
  })

/** Of two accounts at one calendar, each name says which one it is. */
export async function nameByAccount(
  providers: readonly ReservationProvider[],
): Promise<readonly ReservationProvider[]> {
  const isShared = ({ id, name }: ReservationProvider) => providers.some((one) => one.id !== id && one.name === name)
  if (!providers.some(isShared)) return providers
  // They can be chosen without it, too.
  const accounts = await readAccounts().then(undefined, () => [])
  return providers.map((provider) => {
    const account = accounts.find(({ id }) => id === provider.passportId)
    return isShared(provider) ? { ...provider, name: listFacts([provider.name, account?.appAccountName]) } : provider
  })
}

/** Lets people sign in to a calendar. Nothing when they don't, or when it has no rooms or bookings to offer. */
export async function createAccount(type?: string): Promise<PassportProvider | undefined> {
  // People were told why not, or have changed their mind.
  const passport = await modalHelper.openCreatePassportModal('calendar', type).catch(() => undefined)
  if (!passport) return undefined
  try {
    const created = (await readAccounts(type)).find(({ id }) => id === passport.id)
    if (!created) {
      notificationHelper.showWarning(
        t(
          'RESERVATIONS.CALENDARS.NOTHING_TO_OFFER',
          '{{name}} is connected, but has no rooms or reservations to take over.',
          {
            name: escapeHtml(passport.name),
          },
        ),
      )
    }
    return created
  } catch {
    notificationHelper.showError(
      t(
        'RESERVATIONS.CALENDARS.CHOOSE_NEW_ACCOUNT',
        'The account is connected, but didn’t load. Choose it from the list.',
      ),
    )
    return undefined
  }
}
