/*
 * Draws a home page from fixed sections: a banner and posts for those who may read news, and a
 * column of things for the day. The sections report through onLoad once they know what they have,
 * and HomeSection and Banner draw nothing after an empty answer. The answers of the banner and of
 * the recent posts also go up to useWaits, which decides whether the page counts as busy. Apart
 * from that, useFirstSight decides when the skeleton gives way to the sections.
 */
import { observer } from 'mobx-react-lite'
import { useRef, useState } from 'react'
import { getDesksState } from '~/data/reservations/settings/places-state'
import { homepageHelper } from '~/data/theme/homepage-helper'
import { VisuallyHidden } from '~/kit/buttons/visually-hidden'
import { EmployeePage } from '~/kit/layout/employee-page'
import { showFocused } from '~/kit/layout/focusable'
import { useMediaQuery } from '~/kit/layout/use-media-query'
import { mediaQueries } from '~/kit/styles/tokens'
import { BrowseHeroBanner } from '~/parts/home-page/banner/hero-banner'
import { BrowseHomeFeaturedContent } from '~/parts/home-page/featured/featured-content'
import { useFirstSight } from '~/parts/home-page/layout/first-sight'
import { place } from '~/parts/home-page/layout/first-sight.css'
import { HomeSkeleton } from '~/parts/home-page/layout/home-skeleton'
import { BrowseHomeMyAppLinks } from '~/parts/home-page/widgets/my-app-links'
import { BrowseHomeMyDigest } from '~/parts/home-page/widgets/my-digest'
import { LocationCard } from '~/parts/locations/location-card'
import { PostPreviewPlace } from '~/parts/posts/post-preview'
import { UpcomingReservations } from '~/parts/reservations/upcoming-reservations'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { t } from '~/platform/texts/texts'
import * as styles from './classic-home-page.css'
import { BrowseContentGroup } from './content-group'
import { HomeSection } from './home-section'
import { MyChannels } from './my-channels'
import { useBackSwipeGuard } from './use-back-swipe-guard'

/** The home page of organisations whose server can't set one up. It is the same for everybody who works there. */
export default observer(function BrowseHome() {
  const page = useRef<HTMLDivElement>(null)
  useBackSwipeGuard(page)
  // While this is false, the skeleton is drawn and the sections are inert, so nobody can tab or
  // tap into them. They are mounted all the same, because only mounted sections can load and
  // report.
  const isInSight = useFirstSight(page, true)
  const { isLoading, endBannerWait, endPostsWait } = useWaits()
  // Without this permission neither the banner nor the posts are drawn, so nothing would end the
  // waits and isLoading would stay true. That is why aria-busy asks for hasNews too.
  const hasNews = permissionHelper.canAccessEaCommunications()
  return (
    <div ref={page} onFocus={showFocused}>
      <EmployeePage>
        <VisuallyHidden as="h1">{t('EMPLOYEEAPP.HOME.LABELS.TITLE', 'Home')}</VisuallyHidden>
        <PostPreviewPlace>
          <div className={place} aria-busy={hasNews && isLoading}>
            {!isInSight && <HomeSkeleton />}
            <div className={styles.home} inert={!isInSight}>
              {hasNews && <Banner isAwaited={isLoading} onLoad={endBannerWait} />}
              <div className={styles.workplace}>
                <Workplace hasNews={hasNews} />
              </div>
              {hasNews && (
                <div className={styles.news}>
                  <HomeSection title={nameOf('FeaturedPosts')}>
                    {(onLoad) => <BrowseHomeFeaturedContent onLoad={(totalItems) => onLoad(totalItems !== 0)} />}
                  </HomeSection>
                  <BrowseContentGroup group={{ id: 'recent', name: nameOf('RecentPosts') }} onLoad={endPostsWait} />
                </div>
              )}
            </div>
          </div>
        </PostPreviewPlace>
      </EmployeePage>
    </div>
  )
})

/** The same sections are called the same on home pages that organisations set up. */
const nameOf = homepageHelper.getWidgetNameByType

/** The page is there with its banner and the newest posts. Without any posts it doesn't wait for the banner. */
function useWaits() {
  // True once the banner has answered, even if it turned out to be empty.
  const [hasBanner, setHasBanner] = useState(false)
  // Undefined until the posts have answered; false means that there are none or that they couldn't
  // be read.
  const [hasPosts, setHasPosts] = useState<boolean>()
  // With posts pending, isLoading is true whatever the banner does. Once hasPosts is true, it
  // stays true until the banner answers; once hasPosts is false, it is false at once.
  return {
    isLoading: hasPosts === undefined || (hasPosts && !hasBanner),
    endBannerWait: () => setHasBanner(true),
    endPostsWait: setHasPosts,
  }
}

/** What the account has chosen for the top of its app. */
function Banner({ isAwaited, onLoad }: { isAwaited: boolean; onLoad(): void }) {
  // Undefined while the banner loads, so that it stays mounted and can answer; only a definite
  // false takes it away.
  const [hasContent, setHasContent] = useState<boolean>()
  // Reports an empty banner as well. Otherwise a page with posts but no banner would stay busy for
  // good.
  const finish = (isFilled: boolean) => {
    setHasContent(isFilled)
    onLoad()
  }
  if (hasContent === false) return null
  return (
    <div className={styles.banner} data-arriving={(isAwaited && hasContent === undefined) || undefined}>
      <VisuallyHidden as="h2">{nameOf('Banner')}</VisuallyHidden>
      <BrowseHeroBanner aria-label={nameOf('Banner')} options={{ height: 320 }} onLoad={finish} />
    </div>
  )
}

/** What people need here today, beside the news or above them. */
const Workplace = observer(function Workplace({ hasNews }: { hasNews: boolean }) {
  // Decides about the section of reservations and also about the link on the location card, which
  // is null without it.
  const hasReservations = permissionHelper.canAccessEaReservations()
  const isPhone = !useMediaQuery(mediaQueries.tabletPortrait)
  // Tells only how wide the screen is, not whether there are news, so both are asked below.
  // Without news, the location card shows at any width and the channels at none; with news, both
  // need the wide screen.
  const isBesideNews = useMediaQuery(mediaQueries.tabletLandscape)
  return (
    <>
      {hasReservations && (
        <HomeSection isOnCard title={nameOf('UpcomingReservations')}>
          {(onLoad) => <UpcomingReservations onLoad={onLoad} />}
        </HomeSection>
      )}
      <HomeSection isOnCard title={nameOf('AppLinks')}>
        {(onLoad) => <BrowseHomeMyAppLinks isStrip={isPhone} onLoad={(appCount) => onLoad(appCount > 0)} />}
      </HomeSection>
      {hasNews && (
        <HomeSection isOnCard title={nameOf('AudioDigest')}>
          {(onLoad) => <BrowseHomeMyDigest onLoad={onLoad} />}
        </HomeSection>
      )}
      {/* Above the news they would be in the way, and the menu leads there too. */}
      {(isBesideNews || !hasNews) && (
        <HomeSection
          isOnCard
          title={nameOf('HomeLocation')}
          linkText={t('EMPLOYEEAPP.HOME.ACTIONS.FIND_DESK', 'Find a desk')}
          linkSref={hasReservations ? { state: getDesksState() } : null}
        >
          {(onLoad) => <LocationCard onLoad={onLoad} />}
        </HomeSection>
      )}
      {isBesideNews && hasNews && <MyChannels />}
    </>
  )
})
