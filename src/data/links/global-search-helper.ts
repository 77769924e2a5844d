import { reservationSidebarHelper } from '~/data/reservations/dialogs/reservation-sidebar-helper'
import { openTab } from '~/platform/browser/windows'
import { ReservationEnums } from '~/platform/enums/reservation-enums'
import { UniversalSearchEnums } from '~/platform/enums/universal-search-enums'
import { routerService } from '~/platform/router/router'
import { getRecordHref, getShareLink, recordStates as to } from './record-links'

const { Story, Page, Post, Event } = UniversalSearchEnums.GlobalTypes
const typesWithTags: readonly string[] = [Story, Page, Post, Event]

/** Where search results lead. Addresses are whole ones, and null while there is no screen for the record. */
export const globalSearchHelper = {
  getShareLink,

  /** What else has the tag. Null for kinds that can't be searched by tag. */
  getTagHref: (tag: string, types: string): string | null =>
    typesWithTags.includes(types) ? getRecordHref({ state: 'browse.search', params: { types, tag } }) : null,

  getPostHref: (id: string) => getRecordHref(to.post(id)),
  getPageHref: (id: string) => getRecordHref(to.page(id)),
  getStoryHref: (id: string) => getRecordHref(to.story(id)),
  getEventHref: (id: string) => getRecordHref(to.event(id)),
  getChannelGroupHref: (id: string) => getRecordHref(to.channelGroup(id)),
  getVisitorHref: (eventId: string) => getRecordHref(to.visitor(eventId)),
  getReservationHref: (id: string) => getRecordHref(to.reservation(id)),
  getCategoryHref: (id: string) => getRecordHref(to.appCategory(id)),
  getCommunityHref: (id: string) => getRecordHref(to.community(id)),
  getTopicHref: (id: string) => getRecordHref(to.topic(id)),
  getChannelHref: (id: string) => getRecordHref(to.channel(id)),

  goToChannelGroup: (id: string) => routerService.goTo(to.channelGroup(id)),
  goToReservation: (id: string) => routerService.goTo(to.reservation(id)),
  goToVisitor: (eventId: string) => routerService.goTo(to.visitor(eventId)),
  goToCommunity: (id: string) => routerService.goTo(to.community(id)),
  goToTopic: (id: string) => routerService.goTo(to.topic(id)),
  goToChannel: (id: string) => routerService.goTo(to.channel(id)),

  /** Inside the page where the app wants that, else beside it. */
  goToApp(id: string, url: string, openLinkIn?: string): void {
    const inside = to.app(id)
    if (openLinkIn === 'Inline') void routerService.goTo(inside)
    else openTab(url)
  },
  goToAttachment: (url: string): void => openTab(url),

  /** Opens the drawer of a building, or of a place in the one whose id comes last. */
  goToPlace(placeId: string, placeType: string, buildingId: string): void {
    const isBuilding = placeType === ReservationEnums.ResourceType.Building
    reservationSidebarHelper.openPlacesSidebar(placeType, isBuilding ? placeId : buildingId, isBuilding ? '' : placeId)
  },
}
