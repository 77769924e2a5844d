import { UIView } from '@uirouter/react'
import { observer } from 'mobx-react-lite'
import { useEffect } from 'react'
import { consoleFrame } from '~/data/extensions/console-frame'
import { extensionService } from '~/data/extensions/extension-service'
import { Spinner } from '~/kit/feedback/spinner'
import { MenuButtonContext } from '~/kit/layout/admin-page'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { isUnauthenticatedAccessEnabled } from '~/platform/session/open-pages'
import { isInIframe } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { CompanyLogo } from './company-logo'
import * as styles from './console-base.css'
import { ConsoleSidebar } from './console-sidebar'
import { getTheme } from './console-theme'
import { buildMenu, countEntries } from './menu'
import { MenuButton } from './menu-button'
import { NavbarUserProfile } from './navbar-user-profile'

/** What stands around every screen of the console. */
export const ConsoleBase = observer(function ConsoleBase() {
  useEffect(() => void getTheme(), [])
  const isWide = useMediaQuery(mediaQueries.tabletLandscape)
  const { hasNavbar, hasSidebar, hasMenu } = findParts()
  const isBeside = isWide && hasSidebar
  const wayToMenu = hasMenu ? <MenuButton /> : <NavbarUserProfile isCompact />

  return (
    <div className={isBeside ? styles.withSidebar : ''}>
      {isBeside && (
        <div className={styles.sidebar}>
          <ConsoleSidebar
            header={
              <div className={styles.company}>
                <CompanyLogo />
              </div>
            }
          />
        </div>
      )}
      <main className={hasNavbar && !isBeside ? styles.withNavbar : ''}>
        {hasNavbar && !isBeside && (
          <header className={styles.navbar}>
            {hasMenu && <MenuButton />}
            <CompanyLogo />
            <div className={styles.person}>
              <NavbarUserProfile isCompact />
            </div>
          </header>
        )}
        <MenuButtonContext value={hasNavbar && !isWide ? wayToMenu : null}>
          {!consoleFrame.isReloading() && <UIView />}
        </MenuButtonContext>
      </main>
      {consoleFrame.isLoading() && (
        <div className={styles.veil} role="status">
          <Spinner size="large" a11ytext={t('COMMON.LABELS.LOADING', 'Loading')} />
        </div>
      )}
    </div>
  )
})

/** By the area on show and by what the menu holds. A menu of one entry is none. */
function findParts() {
  const isAlone = isUnauthenticatedAccessEnabled() || mobileAppHelper.isApp() || isInIframe()
  const extension = isAlone ? null : extensionService.getCurrentExtension()
  const { top, placed } = countEntries(buildMenu(extensionService.getLoadedExtensions()))
  const hasSidebar = extension !== null && extension.sidebar !== false && top > 1
  const hasMenu = hasSidebar || (extension !== null && extension.sidebar !== false && placed > 1)
  return { hasNavbar: extension !== null && extension.navbar !== false, hasSidebar, hasMenu }
}
