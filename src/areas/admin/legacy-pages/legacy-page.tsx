import { useCurrentStateAndParams } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useCallback, useEffect, useState } from 'react'
import type { Extension } from '~/data/extensions/extension'
import { extensionService } from '~/data/extensions/extension-service'
import { isNamedInUrl } from '~/data/extensions/labels'
import { Skeleton } from '~/kit/feedback/skeleton'
import { AdminPage } from '~/kit/layout/admin-page'
import { EmptyState } from '~/kit/lists/states/empty-state'
import { visitor } from '~/kit/media/authored-frame'
import { configurationService } from '~/platform/requests/configuration-service'
import { routerService } from '~/platform/router/router'
import { isAllowedAddress } from '~/platform/texts/addresses'
import { t } from '~/platform/texts/texts'
import { notificationHelper } from '~/platform/toasts'
import { iframeResize } from './frame-height'
import * as styles from './legacy-page.css'
import { equipFrame, offerOverlays } from './overlay-library'

/** An older page of the server, which the organisation has in its menu. */
export default observer(function ExtLegacy() {
  const { params } = useCurrentStateAndParams()
  const extension = findExtension(params)
  const address = extension && addressOf(extension)
  return (
    <AdminPage title={extension?.name ?? t('LEGACY_PAGES.LABELS.MISSING', 'This page isn’t here')}>
      {address ? <PageFrame key={address} title={extension.name} address={address} /> : <MissingPage />}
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

function PageFrame({ title, address }: { title: string; address: string }) {
  const [isLoading, setIsLoading] = useState(true)
  useEffect(offerOverlays, [])
  const follow = useCallback((frame: HTMLIFrameElement) => iframeResize(frame), [])
  return (
    <>
      {isLoading && <Skeleton height="60dvh" />}
      <iframe
        ref={follow}
        // Dialogs find the way back to this window by it.
        id="extLegacy"
        title={title}
        src={address}
        // The instance's own pages work as the person who is signed in.
        sandbox={configurationService.isOurs(address) ? undefined : visitor}
        className={isLoading ? styles.loadingFrame : styles.frame}
        onLoad={({ currentTarget }) => {
          equipFrame(currentTarget)
          setIsLoading(false)
        }}
      />
    </>
  )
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
      text={t('LEGACY_PAGES.LABELS.MISSING_HINT', 'It may have moved, or it isn’t meant for you any more.')}
      buttonText={t('ERRORS.ACTIONS.HOME', 'Go to home')}
      onButtonClick={() => void routerService.navigate('console')}
    />
  )
}
