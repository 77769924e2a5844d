import { FeatureEnums } from '~/platform/enums/feature-enums'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import type { Organisation } from '../core/data'
import { idOf } from '../core/ids'
import { madeDaysAgo } from '../core/times'
import { account } from './account'
import { accountTexts } from './pellandry-texts'

/** The organisation itself. Permission strings begin with its id, and records that name no account belong to it. */
export const ownAccount = account({
  name: 'Pellandry',
  picture: 'logo.svg',
  navigationBarColor: '#dcebea',
  properties: [
    {
      key: 'workplace.services',
      // One of them has been deleted since.
      value: ['Lunch menu', 'Packing list', 'Old time clock', 'Ferry times'].map((name) => idOf(`content ${name}`)),
    },
  ],
  portal: {
    accentColor: '#2f7f86',
    secondaryAccentColor: '#c75b41',
    companyLogo: { contentId: idOf('content Pellandry logo') },
    sections: { videos: { isEnabled: false } },
  },
  features: {
    [FeatureEnums.Feature.AdminMode]: true,
    [FeatureEnums.Feature.CrestronXiORegistration]: true,
    [FeatureEnums.Feature.IntegrationsConnectors]: true,
    [FeatureEnums.Feature.IntegrationsFeedConnectorsPush]: true,
    [FeatureEnums.Feature.IntegrationsWebhooks]: true,
    [FeatureEnums.Feature.ModuleReservationsGuestAccess]: true,
    [FeatureEnums.Feature.ModuleReservationsIot]: true,
    [PlatformEnums.Features.AiContentLibraryGenerative.name]: true,
    [PlatformEnums.Features.AiEmployeeAppNarrator.name]: true,
    [PlatformEnums.Features.AiEmployeeAppTranslationUsercontent.name]: true,
    [PlatformEnums.Features.ChannelEmailNotification.name]: true,
    [PlatformEnums.Features.ConversationalAssistants.name]: true,
    [PlatformEnums.Features.DevicesAppUpdateManagement.name]: true,
    [PlatformEnums.Features.DevicesModernization.name]: true,
    [PlatformEnums.Features.DevicesRegistrationModal.name]: true,
    [PlatformEnums.Features.DocumentLibrary.name]: true,
    [PlatformEnums.Features.EmployeeAppAnalyticsSpacesInsights.name]: true,
    [PlatformEnums.Features.EmployeeAppBookmarks.name]: true,
    [PlatformEnums.Features.EmployeeAppCommunities.name]: true,
    [PlatformEnums.Features.EmployeeAppPinnedContent.name]: true,
    [PlatformEnums.Features.EmployeeAppSharebox.name]: true,
    [PlatformEnums.Features.EventRsvp.name]: true,
    [PlatformEnums.Features.FederatedSearch.name]: true,
    [PlatformEnums.Features.GuestRegistrationWithoutEmail.name]: true,
    [PlatformEnums.Features.ModuleReservationPlacesTimeZone.name]: true,
    [PlatformEnums.Features.MicrosoftTeamsRoom.name]: true,
    [PlatformEnums.Features.MultiLanguage.name]: true,
    [PlatformEnums.Features.NewUserProfile.name]: true,
    [PlatformEnums.Features.ReservationConferencingWebex.name]: true,
    [PlatformEnums.Features.ReservationHybridCalendar.name]: true,
    [PlatformEnums.Features.ReservationMaintenanceMode.name]: true,
    [PlatformEnums.Features.ReservationMultiResource.name]: true,
    [PlatformEnums.Features.ReservationNudge.name]: true,
    [PlatformEnums.Features.ReservationOfficeHours.name]: true,
    [PlatformEnums.Features.ReservationMultiLayerFloor.name]: true,
    [PlatformEnums.Features.ReservationPathfinding.name]: true,
    [PlatformEnums.Features.ReservationReservableNeighborHoods.name]: true,
    [PlatformEnums.Features.ReservationResourceLock.name]: true,
    [PlatformEnums.Features.ReservationSubLocationAdministration.name]: true,
    [PlatformEnums.Features.ReservationSurfaceSensorInformation.name]: true,
    [PlatformEnums.Features.ReservationZoomConference.name]: true,
    [PlatformEnums.Features.VisitorsWatchlist.name]: true,
    // Where its own translations lie.
    'feature.employeeapp.language.de': '/api/v3/account/texts/de',
  },
  reservations: {
    isRecurrenceEventEnabled: true,
    allowOccurenceConflict: true,
    isMaintenanceModeEnabled: true,
    isMixVisitorAttendeeEnabled: true,
    isMultiResourcesMixProviderEnabled: true,
    managerViewConfiguration: {
      isEnabled: true,
      allowManagerCreateSubordinatesEvent: true,
      allowManagerEditSubordinatesEvent: true,
      allowManagerDeleteSubordinatesEvent: true,
    },
    isConferencingEnabled: true,
    conferencePassports: ['Webex', 'Zoom'].map((type) => ({ id: idOf(`account at ${type}`), type })),
    // Somebody has deleted it.
    pluginPassports: [{ id: idOf('account at the old calendar') }],
  },
})

/** Was opened yesterday, so there is next to nothing in it. */
export const newAccount = account({
  name: 'Kilnside',
  number: '40981',
  portal: {
    accentColor: '#8a5a1e',
    banner: { type: 'Feed', channelId: idOf('channel Shop window') },
  },
  hasOlderTheme: true,
  features: {
    // They would rather write themselves.
    [PlatformEnums.Features.Ai.name]: false,
    [PlatformEnums.Features.EmployeeAppCommunities.name]: false,
    [PlatformEnums.Features.EmployeeAppSharebox.name]: true,
  },
  visitors: { isHostPrivacyEnabled: true, isVisitorEmailRequired: true },
  ...madeDaysAgo(1),
})

export const records: Organisation = { accounts: [ownAccount, newAccount], accountTexts }
