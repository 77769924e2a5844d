import { featureService } from './features/feature-service'
import { permissionHelper } from './permissions/permission-helper'
import { mobileAppHelper } from './phone/mobile-app-helper'
import { getContentPreviewUrl, getContentUrl, getUserProfileImage } from './requests/media-addresses'
import { configurationService } from './requests/configuration-service'
import { linksHelper } from './router/links-helper'
import { routerService } from './router/router'
import { consoleHelper } from './session/console-helper'
import { authorizationService } from './session/authorization-service'
import { sessionService } from './session/session-service'
import { jobsStreamingService } from './streams/jobs-streaming-service'
import { messageStreamingService } from './streams/message-streaming-service'
import { languagesHelper } from './texts/languages-helper'
import { timeZoneHelper } from './time/time-zone-helper'
import { notificationHelper } from './toasts'

/** What mounted screens get of the floor that everything stands on. */
export const forScreens = {
  services: {
    authorizationService,
    configurationService,
    featureService,
    jobsStreamingService,
    messageStreamingService,
    routerService,
    sessionService,
  },
  helpers: {
    consoleHelper,
    getContentPreviewUrl,
    getContentUrl,
    getUserProfileImage,
    languagesHelper,
    linksHelper,
    mobileAppHelper,
    notificationHelper,
    permissionHelper,
    timeZoneHelper,
  },
}

declare module './screen-context' {
  interface HandedIn {
    platform: typeof forScreens
  }
}
