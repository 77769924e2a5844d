import { compareStructural, computed, observable } from 'mobx'
import type { ReservableResource } from '~/data/reservations/availability/reservable-resource'
import type { InvitationRequest, VisitorsEvent } from '~/data/visitors/visit'
import type { VisitAvailability } from '~/data/visitors/visit-availability'
import { visitorConfiguration } from '~/data/visitors/visitor-configuration'
import type { InviteDrawerItem, InviteDrawerOptions } from '~/data/visitors/visitors-sidebar-helper'
import type { WatchlistMatch } from '~/data/visitors/watchlist'
import { halfHourFromNow, type RangeOptions, wholeDays } from '~/parts/reservations/date-range/reservation-range'
import { isDeepEqual } from '~/platform/equality'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { change } from '~/platform/records'
import { toInstant, toWallClock } from '~/platform/time/time-zone-helper'
import { generateAvailabilityFilter } from './invite-availability'
import {
  beginDetails,
  generateInviteModel,
  type InviteDetails,
  type InvitePlace,
  readInvitees,
  readVisit,
} from './invite-details'
import { asInvitee, type Faults, type Invitee, isBlank, judgeInvitees } from './invitee'

export type InviteForm = ReturnType<typeof createInviteForm>

type ChosenRoom = Pick<ReservableResource, 'id' | 'name' | 'networkId' | 'networkName' | 'currentTimeZone'>

/** What stands above the form until somebody closes it or goes on. */
type InviteNotice = NonNullable<InviteDrawerOptions['error']>

/** Of the clock: whoever comes at 14:10 can be invited from 14:00. */
const step = 30 * 60_000

export interface InviteStart {
  item?: InviteDrawerItem
  options?: InviteDrawerOptions
  /** The visit that changes; none for a new one. */
  event?: VisitorsEvent | null
}

/** An invitation while somebody fills in its drawer, new or to change. `watchInvite` keeps it true to the server. */
export function createInviteForm({ item, options, event = null }: InviteStart) {
  const imported = item && 'isImport' in item ? item.visitors.map(asInvitee) : []
  const openedWith = {
    details: event ? readVisit(event) : beginDetails(),
    attendees: event ? readInvitees(event) : [asInvitee()],
  }

  const form = observable(
    {
      ...openedWith.details,
      attendees: (imported.length > 0 ? imported : openedWith.attendees) as readonly Invitee[],
      /** As the drawer opened, with what was filled in by itself. */
      saved: openedWith,
      hasTimeChanged: false,

      /** What the signed-in person may switch off: see `GatekeeperAdvancedPermission`. */
      permissions: [] as readonly string[],

      /** The question that was answered last, whether the newest one failed, and how often it was asked again. */
      answered: '',
      availability: null as VisitAvailability | null,
      hasCheckFailed: false,
      round: 0,

      watchlistMatches: [] as readonly WatchlistMatch[],
      notice: (options?.error ?? null) as InviteNotice | null,
      isSaving: false,
      now: Date.now(),

      get isEmailRequired(): boolean {
        const asked = item && 'isImport' in item ? item.isVisitorEmailRequired : undefined
        const isOptional = (asked ?? visitorConfiguration.get()?.isVisitorEmailRequired) === false
        return !isOptional || !featureService.isFeatureSupported(PlatformEnums.Features.GuestRegistrationWithoutEmail)
      },
      /** What is wrong with whom, by their keys. */
      get faults(): Faults {
        return judgeInvitees(this.attendees, {
          isEmailRequired: this.isEmailRequired,
          hostEmail: this.host?.email,
        })
      },
      /** Without the forms that nobody has begun with. */
      get guests(): readonly Invitee[] {
        return this.attendees.filter((attendee) => !isBlank(attendee))
      },

      get startAt(): Date {
        return toInstant(this.startDate, this.timeZone)
      },
      get hasBegun(): boolean {
        return event !== null && Date.parse(event.startAt) <= this.now
      },
      /** The drawer may have lain in a pocket for an hour. */
      get isInPast(): boolean {
        const latest = this.isAllDay
          ? toInstant(this.endDate, this.timeZone).getTime()
          : this.startAt.getTime() + step - 1
        return event === null && latest < this.now
      },
      get dateRange(): RangeOptions {
        return {
          dateOnly: this.isAllDay,
          disableStartDate: this.hasBegun,
          disableStartTime: this.hasBegun,
          minDate: this.hasBegun ? null : toWallClock(this.now, this.timeZone),
        }
      },

      /** What the server is asked about the place, as a text, so that an answer can be told from an older one. */
      get question(): string {
        const filter = generateAvailabilityFilter(this, event)
        return filter ? JSON.stringify(filter) : ''
      },
      /** Until then, how the place stands belongs to the time before. */
      get isAnswered(): boolean {
        return this.answered === this.question
      },
      /** A visit keeps the place and the time that it has. */
      get isAvailable(): boolean {
        return this.availability?.isAvailable === true || (event !== null && !this.hasTimeChanged)
      },
      /** The host has a seat too. */
      get headCount(): number {
        return this.attendees.length + 1
      },
      /** None unless the place says how many it holds. */
      get capacity(): number {
        return this.availability?.resource?.currentCapacity || Infinity
      },

      get isValidCapacity(): boolean {
        return this.headCount <= this.capacity
      },

      get savedModel(): InvitationRequest {
        return generateInviteModel(this.saved.details, this.saved.attendees)
      },
      /** Whether closing the drawer would lose something. */
      get isDirty(): boolean {
        const model = generateInviteModel(this, this.attendees)
        return this.hasTimeChanged || !isDeepEqual({ ...this.savedModel, ...noTime }, { ...model, ...noTime })
      },
    },
    // The rows of a long list are drawn again only when somebody’s faults change.
    { faults: computed({ equals: compareStructural }) },
    { deep: false },
  )

  /** Fills in what people would expect, where nobody has chosen anything else. */
  function fillIn(details: Partial<InviteDetails>): void {
    const before = form.saved.details
    const names = Object.keys(details) as (keyof InviteDetails)[]
    const isTouched = (name: keyof InviteDetails) =>
      name === 'startDate' || name === 'endDate' ? form.hasTimeChanged : form[name] !== before[name]
    const untouched = names.filter((name) => !isTouched(name)).map((name) => [name, details[name]])
    change(form, { ...Object.fromEntries(untouched), saved: { ...form.saved, details: { ...before, ...details } } })
  }

  /** The clock time stays, in the zone of the new building. A room of another one goes. */
  function onLocationChange(location: (InvitePlace & { timeZone?: string }) | null): void {
    const isSame = location?.id === form.location?.id
    change(form, {
      location: location && { id: location.id, name: location.name },
      timeZone: location?.timeZone || form.timeZone,
      resource: isSame ? form.resource : null,
      notice: null,
    })
  }

  return {
    form,
    event,
    isImport: imported.length > 0,
    fillIn,

    onInviteDetailsChange: <Name extends keyof InviteDetails>(details: Pick<InviteDetails, Name>): void => {
      change(form, details)
      change(form, { notice: null })
    },

    onLocationChange,
    /** People may have looked for it in another building. */
    onResourceChange(place: ChosenRoom | null): void {
      const { networkId, networkName = '', currentTimeZone } = place ?? {}
      if (networkId && networkId !== form.location?.id) {
        onLocationChange({ id: networkId, name: networkName, timeZone: currentTimeZone })
      }
      change(form, { resource: place && { id: place.id, name: place.name }, notice: null })
    },

    /** The picker has written the new time. */
    onDatesChange(): void {
      const { startDate, endDate, isAllDay } = form
      if (isAllDay) change(form, wholeDays(startDate, endDate))
      change(form, { hasTimeChanged: true, notice: null })
    },
    /** The clock time stays. */
    onTimeZoneChange: (timeZone: string): void => change(form, { timeZone, hasTimeChanged: true, notice: null }),
    onAllDayChange(isAllDay: boolean): void {
      const { startDate, endDate, timeZone } = form
      const range = isAllDay ? wholeDays(startDate, endDate) : halfHourFromNow(startDate, timeZone)
      change(form, { isAllDay, ...range, hasTimeChanged: true, notice: null })
    },

    /** Asks again about the same place and time. */
    checkAgain: () => change(form, { round: form.round + 1 }),
  }
}

/** Times are compared apart: the picker moves a start that has passed while the drawer was open. */
const noTime = { startAt: '', endAt: '' }
