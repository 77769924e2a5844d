import { providerClient } from '~/data/reservations/outside-calendars/provider-client'
import type { ReservationProvider } from '~/data/reservations/outside-calendars/reservation-provider'
import { reservationsUIService } from '~/data/reservations/reservations-ui-service'
import { copyToClipboard } from '~/platform/browser/clipboard'
import { modalService } from '~/platform/dialogs'
import { tellFailure } from '~/platform/requests/tell-outcome'
import { routerService } from '~/platform/router/router'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

interface Host {
  /** It brings other places than before, or is new. */
  onChange(provider: ReservationProvider): void
  onDelete(): void
  /** The page waits while there is a text. */
  onBlockingOperation(message: string | undefined): void
}

/** Does with a provider what somebody has chosen in its menu. */
export async function actOnProvider(action: string, provider: ReservationProvider, host: Host): Promise<void> {
  switch (action) {
    case 'change':
    case 'manage': {
      const component = action === 'change' ? 'reservationProviderChangePassportModal' : 'reservationManageProvider'
      const size = action === 'change' ? 'provider-change-passport' : 'reservation-manage-provider'
      const changed = await modalService.ask({ component, size, resolve: { model: provider } })
      if (changed) host.onChange(changed)
      return
    }
    case 'passport':
      return void routerService.navigate('integrations.passportScreen')
    case 'resync':
      return resync(provider)
    case 'copyid':
      return copyId(provider)
    case 'delete':
      return deleteProvider(provider, host)
  }
}

async function resync({ id, name }: ReservationProvider): Promise<void> {
  try {
    await providerClient.resyncProvider(id)
    notificationHelper.showSuccess(
      t(
        'RESERVATIONS.PROVIDERS.RESYNC_BEGUN',
        'Your request has been accepted. Please wait a moment while we process your request. This may take up to 15m.',
      ),
    )
  } catch (reason) {
    console.error('Failed to resync provider.', reason)
    tellFailure(
      reason,
      t('RESERVATIONS.PROVIDERS.RESYNC_FAILED', '{{name}} resync failed.', { name: escapeHtml(name) }),
    )
  }
}

async function copyId({ id }: ReservationProvider): Promise<void> {
  try {
    await copyToClipboard(id)
    notificationHelper.showSuccess(t('RESERVATIONS.PROVIDERS.ID_COPIED', 'The provider’s ID was copied.'))
  } catch {
    notificationHelper.showError(t('RESERVATIONS.PROVIDERS.ID_NOT_COPIED', 'The browser doesn’t allow copying.'))
  }
}

async function deleteProvider(provider: ReservationProvider, { onDelete, onBlockingOperation }: Host): Promise<void> {
  const block = () =>
    onBlockingOperation(
      t(
        'RESERVATIONS.PROVIDERS.DELETING',
        'Please wait while we delete the provider. This may take up to a minute depending on the number of resources.',
      ),
    )
  try {
    await reservationsUIService.deleteProvider(provider, block)
    onDelete()
  } catch (reason) {
    // People who change their mind give none.
    if (reason === undefined) return
    console.error('Failed to delete provider', reason)
    tellFailure(
      reason,
      t(
        'RESERVATIONS.PROVIDERS.NOT_DELETED',
        'There was a problem deleting the provider. Please wait a few minutes and try again.',
      ),
    )
  } finally {
    onBlockingOperation(undefined)
  }
}
