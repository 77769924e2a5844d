import { Dices } from 'lucide-react'
import { observer } from 'mobx-react-lite'
import { type Ref, useEffect, useRef, useState } from 'react'
import { themeService } from '~/data/theme/theme-service'
import { IconButton } from '~/kit/buttons/icon-button'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { EmployeePage } from '~/kit/layout/employee-page'
import { showFocused } from '~/kit/layout/focusable'
import { useRegisteredComponent } from '~/kit/overlays/use-registered-component'
import { card } from '~/kit/styles/surfaces.css'
import { classicHome } from '~/parts/home-page/classic-home'
import { BrowseHomeLayoutMultiColumn } from '~/parts/home-page/home-layout'
import { FirstSight, useFirstSight } from '~/parts/home-page/layout/first-sight'
import { place } from '~/parts/home-page/layout/first-sight.css'
import { HomeSkeleton } from '~/parts/home-page/layout/home-skeleton'
import { prepareFirstWidgets } from '~/parts/home-page/widgets'
import { PostPreviewPlace } from '~/parts/posts/post-preview'
import { LoadFailure } from '~/parts/screens/load-failure'
import { rememberFirstAsks } from '~/platform/requests/asked-first'
import { router, routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import { ClassicHome } from './classic-home'
import * as styles from './browse-home-customized.css'
import { type HomeStore, createHomeStore } from './home-store'
import { PullToRefresh } from './pull-to-refresh'

prepareFirstWidgets()

/** Where people come in: what their organisation has put together for their location. */
export default observer(function BrowseHomeCustomized() {
  const previewed = routerService.stateParams.injectHomeLocationTheme
  const [store] = useState(() => createHomeStore(typeof previewed === 'string'))
  const { home, open, load } = store
  useEffect(() => {
    if (typeof previewed === 'string') {
      themeService.previewHomeLocation(previewed)
      void load()
    } else void open()
  }, [open, load, previewed])

  const page = useRef<HTMLDivElement>(null)
  const isKnown = home.homepage !== undefined
  useEffect(() => {
    if (isKnown) rememberFirstAsks()
  }, [isKnown])
  const isInSight = useFirstSight(page, isKnown)
  const { Component: Footer } = useRegisteredComponent(loadFooter, home.isFooterReady && home.footer !== undefined)

  const isClassic = home.isOlder && !previewed && router.globals.current.name !== 'browse.homecustomized'
  if (isClassic && classicHome.load) return <ClassicHome load={classicHome.load} />
  return (
    <div className={styles.screen}>
      <div className={styles.page}>
        <EmployeePage tint={home.tint}>
          <VisuallyHidden as="h1">{t('EMPLOYEEAPP.HOME.LABELS.TITLE', 'Home')}</VisuallyHidden>
          <PullToRefresh id="home-customized-layout-container" onRefresh={load}>
            <PostPreviewPlace>
              <Content {...store} page={page} isInSight={isInSight} />
            </PostPreviewPlace>
          </PullToRefresh>
        </EmployeePage>
      </div>
      {Footer && home.footer && isInSight && <Footer footer={home.footer} />}
    </div>
  )
})

const loadFooter = async () => ({ default: (await import('~/parts/home-page/home-footer')).BrowseHomeFooter })

interface ContentProps extends HomeStore {
  page: Ref<HTMLDivElement>
  isInSight: boolean
}

const Content = observer(function Content({ home, load, randomize, page, isInSight }: ContentProps) {
  const { homepage, loadCount, columns, hasFailed, isShuffling, diceAngle } = home
  if (hasFailed) {
    return (
      <div className={card}>
        <LoadFailure
          title={t('EMPLOYEEAPP.HOME.MESSAGES.NOT_LOADED', 'Your home page didn’t load')}
          text={t('EMPLOYEEAPP.HOME.MESSAGES.CHECK_CONNECTION', 'Check your connection, then try again.')}
          onTryAgain={() => {
            // Logo and colours come with the home page, so they are missing as well.
            themeService.renewEmployeeAppTheme()
            void load()
          }}
        />
      </div>
    )
  }
  return (
    <div className={place} onFocus={showFocused}>
      {!isInSight && <HomeSkeleton />}
      {homepage && (
        <div ref={page} className={styles.content} inert={!isInSight} data-shuffling={isShuffling || undefined}>
          <FirstSight value={isInSight}>
            <BrowseHomeLayoutMultiColumn columns={columns} homepage={homepage} loadCount={loadCount} />
          </FirstSight>
          <IconButton
            category="iconNeutral"
            className={styles.dice}
            style={{ '--angle': `${diceAngle}deg` }}
            icon={Dices}
            iconA11yMessage={t('EMPLOYEEAPP.HOME.ACTIONS.SHUFFLE', 'Shuffle the page')}
            onClick={randomize}
          />
        </div>
      )}
    </div>
  )
})
