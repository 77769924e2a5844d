import { contentIntelligenceApiService } from '~/data/ai/content-intelligence-api-service'
import { analyticsUIService } from '~/data/analytics/analytics-queue'
import { documentApiService } from '~/data/articles/document-api-service'
import { channelService } from '~/data/channels/channel-service'
import { modalHelper } from '~/data/dialogs/modal-helper'
import { downloadService } from '~/data/downloads/download-service'
import { feedSubscriptionApiService } from '~/data/feeds/subscription-client'
import { clmLibraryService } from '~/data/library/clm-library-service'
import { libraryService } from '~/data/library/library-service'
import { globalSearchHelper } from '~/data/links/global-search-helper'
import { mentionApiService } from '~/data/mentions/mention-api-service'
import { browseNavbarService } from '~/data/navigation/navbar-service'
import { contentFeedReportingService } from '~/data/post-reports/content-feed-reporting-service'
import { contentFeedService } from '~/data/posts/content-feed-service'
import { pollService } from '~/data/posts/poll-client'
import { praiseService } from '~/data/posts/praise-client'
import { quickPostHelper } from '~/data/posts/quick-post-helper'
import { userPostApiService } from '~/data/posts/user-post-client'
import { userPreferenceApiService } from '~/data/preferences/user-preference-api-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { reactionsService } from '~/data/reactions/reactions-service'
import { reservationFiltersHelper } from '~/data/reservations/reservation-filters-helper'
import { reservationApiService } from '~/data/reservations/reservation-service'
import { reservationSidebarHelper } from '~/data/reservations/reservation-sidebar-helper'
import { browseReservationUIService } from '~/data/reservations/reservation-ui-service'
import { universalSearchService } from '~/data/search/universal-search-service'
import { themeService } from '~/data/theme/theme-service'
import { userProfileHelper } from '~/data/users/user-profile-helper'
import { userService } from '~/data/users/user-service'
import { ancillaryApiService } from '~/data/workplace-services/ancillary-api-service'
import { __env } from '~/platform/environment'
import { featureService } from '~/platform/features/feature-service'
import { permissionHelper } from '~/platform/permissions/permission-helper'
import { mobileAppHelper } from '~/platform/phone/mobile-app-helper'
import { getContentPreviewUrl, getContentUrl, getUserProfileImage } from '~/platform/requests/media-addresses'
import { configurationService } from '~/platform/requests/service-addresses'
import { linksHelper } from '~/platform/router/links'
import { routerService } from '~/platform/router/router'
import { consoleHelper } from '~/platform/session/console-helper'
import { authorizationService } from '~/platform/session/current-user'
import { sessionService } from '~/platform/session/session-service'
import { jobsStreamingService } from '~/platform/streams/jobs-streaming-service'
import { messageStreamingService } from '~/platform/streams/message-streaming-service'
import { languagesHelper } from '~/platform/texts/languages'
import { translate } from '~/platform/texts/texts'
import { timeZoneHelper } from '~/platform/time/zones'
import { notificationHelper } from '~/platform/toasts'

/**
 * What the console hands to every screen it mounts. Whoever mounts one loads this file with it, so nothing that
 * starts with the page may import it. A new service joins as a whole, under the name it has in the console.
 */
export const consoleContext = {
  translate,
  router: routerService,
  helpers: {
    consoleHelper,
    getContentPreviewUrl,
    getContentUrl,
    getUserProfileImage,
    globalSearchHelper,
    languagesHelper,
    linksHelper,
    mobileAppHelper,
    modalHelper,
    notificationHelper,
    permissionHelper,
    quickPostHelper,
    reservationFiltersHelper,
    reservationSidebarHelper,
    timeZoneHelper,
    userPreferenceHelper,
    userProfileHelper,
  },
  services: {
    analyticsUIService,
    ancillaryApiService,
    authorizationService,
    browseNavbarService,
    browseReservationUIService,
    channelService,
    clmLibraryService,
    configurationService,
    contentFeedReportingService,
    contentFeedService,
    contentIntelligenceApiService,
    documentApiService,
    downloadService,
    featureService,
    feedSubscriptionApiService,
    jobsStreamingService,
    libraryService,
    mentionApiService,
    messageStreamingService,
    pollService,
    praiseService,
    reactionsService,
    reservationApiService,
    routerService,
    sessionService,
    themeService,
    universalSearchService,
    userPostApiService,
    userPreferenceApiService,
    userService,
  },
  env: __env,
}

export type ConsoleContext = typeof consoleContext
