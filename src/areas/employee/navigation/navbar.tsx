import { reaction } from 'mobx'
import { observer } from 'mobx-react-lite'
import { type ReactNode, Suspense, use, useEffect, useState } from 'react'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import type { SectionMenuEntry } from '~/data/navigation/section-menu'
import { isMenubar, sectionMenuHelper } from '~/data/navigation/section-menu-helper'
import { themeService } from '~/data/theme/theme-service'
import { BackButton } from '~/kit/buttons/back-button'
import { MenuButtonContext } from '~/kit/layout/menu-button'
import { usePageTitle } from '~/kit/layout/page-title'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { lazyPart } from '~/kit/overlays/lazy-part'
import { mediaQueries } from '~/kit/styles/tokens'
import { BrowseSectionMenu } from '~/parts/navigation/section-menu'
import { menu as menuPlace } from '~/parts/navigation/section-menu.css'
import type { Visit } from '~/platform/router/back-history'
import { backHistory } from '~/platform/router/router'
import { askAgain, isLineBad } from '~/platform/session/ask-again'
import { isInMobileIntegration } from '~/platform/session/surroundings'
import { t } from '~/platform/texts/texts'
import { notificationHelper, type Toast } from '~/platform/toasts'
import { useEmployeeAppTheme } from '~/parts/theme/employee-app-theme'
import { BrowseNavbarSearch } from './navbar-search'
import * as styles from './navbar.css'
import { OrganisationLogo } from './organisation-logo'

interface Props {
  /** The way to the person's own menu. */
  person: ReactNode
}

/**
 * Whose app it is, its sections, the search and the person's own menu. On a phone the sections stand at the lower edge,
 * and a page that people go back from has the bar to itself.
 */
export const BrowseNavbar = observer(function BrowseNavbar({ person }: Props) {
  const theme = useEmployeeAppTheme()
  const menu = useSectionMenu()
  const wayToConsole = use(MenuButtonContext)
  const isPhone = !useMediaQuery(mediaQueries.tabletPortrait)

  const screen = backHistory.getCurrent()
  usePageTitle(nameScreen(menu), 'section')
  const [searchedAt, setSearchedAt] = useState<Visit>()
  // Whoever goes elsewhere has found something.
  const isSearching = searchedAt !== undefined && searchedAt === screen
  const isOnSearchPage = searchPages.includes(screen?.state ?? '')

  const hasBack = browseNavbarService.hasBack()
  const isOfPage = isPhone && (hasBack || isSearching)
  const goBack = () => {
    if (isPhone && isSearching) setSearchedAt(undefined)
    else browseNavbarService.goBack()
  }
  return (
    <header className={styles.bar}>
      {(hasBack || isOfPage) && <BackButton className={styles.back} onClick={goBack} />}
      {!isOfPage && <OrganisationLogo theme={theme} isPhone={isPhone} />}
      {isOfPage && !isSearching && !isOnSearchPage && <p className={styles.title}>{nameScreen(menu)}</p>}
      {isMenubar(menu) ? (
        <Suspense fallback={<div className={menuPlace} />}>
          <BrowseMenubar menuItems={menu} />
        </Suspense>
      ) : (
        <BrowseSectionMenu menuItems={menu} maxPrimaryItems={theme?.menu?.maxPrimaryItems} />
      )}
      {/* Programs that frame the app on a phone have an entry for the search in its menu. */}
      {(isOnSearchPage || !isInMobileIntegration()) && (
        <BrowseNavbarSearch
          isAlone={isOfPage}
          isOpen={isSearching}
          isOnSearchPage={isOnSearchPage}
          onChange={(isOpen) => setSearchedAt(isOpen ? screen : undefined)}
        />
      )}
      {!isOfPage && wayToConsole}
      {!isOfPage && person}
    </header>
  )
})

const BrowseMenubar = lazyPart(async () => ({ default: (await import('./menubar')).BrowseMenubar }))

const searchPages = ['browse.search', 'browse.places.search']

/** Nothing until it has arrived. */
function useSectionMenu(): readonly SectionMenuEntry[] {
  const [menu, setMenu] = useState<readonly SectionMenuEntry[]>([])
  useEffect(() => {
    let failure: Toast | undefined
    const show = (menu: readonly SectionMenuEntry[]) => {
      failure?.api.close()
      failure = undefined
      setMenu(menu)
    }
    const load = () =>
      sectionMenuHelper.getMySectionMenu().then(show, (reason: unknown) => {
        const told = notificationHelper.showError(
          t('EMPLOYEEAPP.SECTIONS.ERRORS.NOT_LOADED', 'Error retrieving the navigation menu'),
        )
        failure = told
        if (isLineBad(reason)) {
          askAgain(reason, sectionMenuHelper.getMySectionMenu, () => failure === told).then(show, () => {})
        }
      })
    void load()
    // After a failure each other page tries again, and so does the home page when people renew it.
    const stopTrying = reaction(backHistory.getCurrent, () => void (failure && load()))
    const stopFollowing = themeService.subscribeToEmployeeAppThemeUpdate(() => void load())
    return () => {
      failure = undefined
      stopTrying()
      stopFollowing()
    }
  }, [])
  return menu
}

const nameScreen = (menu: readonly SectionMenuEntry[]) =>
  browseNavbarService.getView()?.title ?? browseNavbarService.getSectionTitleFromState(menu)
