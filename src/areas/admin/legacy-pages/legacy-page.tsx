import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import type { Extension } from '~/data/extensions/extension'
import { extensionService } from '~/data/extensions/extension-service'
import { isNamedInUrl } from '~/data/extensions/labels'
import { AdminPage } from '~/kit/layout/admin-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { ServerPage } from '~/parts/legacy-pages/server-page'
import { configurationService } from '~/platform/requests/configuration-service'
import { routerService } from '~/platform/router/router'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'

/** An older page of the server, which the organisation has in its menu. */
export default observer(function ExtLegacy() {
  const { params } = useCurrentStateAndParams()
  const extension = findExtension(params)
  const address = extension && addressOf(extension)
  return (
    <AdminPage title={extension?.name ?? t('LEGACY_PAGES.LABELS.MISSING', 'This page isn’t here')}>
      {address ? <ServerPage key={address} title={extension.name} address={address} /> : <MissingPage />}
    </AdminPage>
  )
})

/** After a reload the address holds only the name. */
const findExtension = ({ id, name }: Record<string, unknown>) =>
  extensionService
    .getLoadedExtensions()
    .find((one) => one.type === 'ext-legacy' && (one.id === id || isNamedInUrl(one.name, name)))

function addressOf({ extensionURL = '' }: Extension): string | undefined {
  return isAllowedAddress(extensionURL, 'frame')
    ? new URL(extensionURL, configurationService.getInstanceBaseUrl()).href
    : undefined
}

function MissingPage() {
  useEffect(() => {
    const toast = notificationHelper.showError(t('LEGACY_PAGES.ERRORS.NOT_LOADED', 'Failed to load the extension.'))
    return toast.api.close
  }, [])
  return (
    <EmptyState
      size="big"
      imageSrc="images/lgcta/404.svg"
      text={t('LEGACY_PAGES.LABELS.MISSING_HINT', 'It may have moved, or it isn’t meant for you anymore.')}
      buttonText={t('ERRORS.ACTIONS.HOME', 'Go to home')}
      onButtonClick={() => void routerService.navigate('console')}
    />
  )
}
