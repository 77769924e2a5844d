import type { RequestedAttendee } from '~/data/reservations/bookings/reservation-request'
import { bookingSwitches } from '~/data/reservations/settings/booking-switches'
import { ConsoleEnums } from '~/platform/enums/console-enums'
import { address } from '~/platform/requests/address'
import { configurationService } from '~/platform/requests/configuration-service'
import { searchPage } from '~/platform/requests/list-page'
import { t } from '~/platform/texts/texts'
import type { CustomAnswer, Visitor } from './visitor'

/** What is compared with the watchlist. */
export interface ScreenedPerson {
  firstName?: string
  lastName?: string
  email?: string
  phoneNumber?: string
  visitorType?: string
}

/** Somebody who mustn't come in. */
export interface WatchlistMatch {
  isMatch: boolean
  /** Says whom of those who were asked about. */
  visitorDetail: { email?: string; firstName?: string; lastName?: string }
}

/** Finds out who of those who are to come is on the organisation's watchlist. */
export const watchlistReservationHelper = {
  getMappedVisitorToWatchlist({
    firstName,
    lastName,
    email,
    visitorType,
    customFields,
  }: Partial<Pick<Visitor, 'firstName' | 'lastName' | 'email' | 'visitorType'>> & {
    customFields?: readonly Pick<CustomAnswer, 'valueType' | 'value'>[] | null
  }): ScreenedPerson {
    const phoneNumber = customFields?.find(({ valueType }) => valueType === ConsoleEnums.InputType.PhoneNumber)?.value
    return {
      firstName,
      lastName,
      email,
      ...(visitorType && { visitorType }),
      ...(typeof phoneNumber === 'string' && phoneNumber && { phoneNumber }),
    }
  },

  /**
   * Only those who are on it. Of the attendees, it asks about those who came through the form for visitors. Rejects when
   * nobody can say: then nobody is let in unseen.
   */
  async getWatchlistMatches(
    visitors: readonly ScreenedPerson[],
    attendees: readonly RequestedAttendee[] = [],
  ): Promise<WatchlistMatch[]> {
    const guests = attendees
      .filter(({ isWatchlistVisitor }) => isWatchlistVisitor)
      .map(({ displayName, email }): ScreenedPerson => ({ firstName: displayName, email }))
    const people = [...visitors, ...guests]
    if (people.length === 0 || !bookingSwitches.isWatchlistEnabled()) return []
    const { items } = await searchPage(
      address`${configurationService.getVisitorsUrl()}/watchlist/matches`,
      { visitors: people },
      (match: WatchlistMatch) => match,
    )
    return items.filter(({ isMatch }) => isMatch)
  },
}

/** Whether a match is about somebody: by their address, or, without one, by their name. */
export function isMeant(
  { email, firstName, lastName }: WatchlistMatch['visitorDetail'],
  { visitorDetail: meant }: WatchlistMatch,
): boolean {
  if (meant.email) return meant.email.toLowerCase() === email?.toLowerCase()
  return Boolean(meant.lastName) && meant.firstName === firstName && meant.lastName === lastName
}

/** Names no one: others may look over the person's shoulder. */
export function writeWatchlistBanner(people: readonly { isWatchlistMatch?: boolean }[]): string {
  const count = people.filter(({ isWatchlistMatch }) => isWatchlistMatch).length
  return count > 1
    ? t(
        'COMMON.LABELS.WATCHLIST_BANNER_ALERT_MESSAGE_PLURAL',
        'Some of those you invite are on the watchlist. Remove them to go on.',
      )
    : t(
        'COMMON.LABELS.WATCHLIST_BANNER_ALERT_MESSAGE_SINGULAR',
        'Somebody you invite is on the watchlist. Remove them to go on.',
      )
}
