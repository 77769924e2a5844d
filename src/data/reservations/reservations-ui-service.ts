import dayjs from 'dayjs'
import { modalService } from '~/platform/dialogs'
import { escapeHtml } from '~/platform/texts/markup'
import { t } from '~/platform/texts/texts'
import { datetime, daterange } from '~/platform/time/format'
import { notificationHelper } from '~/platform/toasts'
import { eventActions } from './bookings/event-actions'
import { exportEvents } from './bookings/event-export'
import { providerClient } from './outside-calendars/provider-client'
import type { ReservationProvider } from './outside-calendars/reservation-provider'
import { saveOnMap } from './places/place-on-map'
import { resourceClient } from './places/resource-client'

/** What the console's screens with bookings and places share. */
export const reservationsUIService = {
  exportEvents,

  /** How long somebody can come to a building, and when: "2 Week pass", "March 4 to 17, 2024". */
  getBuildingPassDurationLabel(startAt: string | Date, endAt: string | Date): { passLabel: string; dateLabel: string } {
    const [first, last] = [dayjs(startAt).startOf('day'), dayjs(endAt).startOf('day')]
    const [start, end] = [first.toDate(), last.toDate()]
    const ofDays = t('EMPLOYEEAPP.RESERVATIONS.LABELS.DAY_PASS', 'Day pass')
    if (first.isSame(last)) return { passLabel: ofDays, dateLabel: datetime(start, 'MMMM D, YYYY') }

    const isOneYear = first.isSame(last, 'year')
    if (first.date() === 1 && last.isSame(last.endOf('month'), 'day')) {
      const months = last.diff(first, 'month') + 1
      const ofMonths = t('EMPLOYEEAPP.RESERVATIONS.LABELS.MONTH_PASS', 'Month pass')
      if (months === 1) return { passLabel: ofMonths, dateLabel: datetime(start, 'MMMM YYYY') }
      const from = datetime(start, isOneYear ? 'MMMM' : 'MMMM YYYY')
      return { passLabel: `${months} ${ofMonths}`, dateLabel: `${from} to ${datetime(end, 'MMMM YYYY')}` }
    }

    const days = last.diff(first, 'day') + 1
    const ofWeeks = t('EMPLOYEEAPP.RESERVATIONS.LABELS.WEEK_PASS', 'Week pass')
    const passLabel = { 7: ofWeeks, 14: `2 ${ofWeeks}` }[days] ?? `${days} ${ofDays}`
    if (!isOneYear) return { passLabel, dateLabel: daterange(start, end, 'MMMM D, YYYY') }
    const dateLabel = first.isSame(last, 'month')
      ? `${datetime(start, 'MMMM D')} to ${datetime(end, 'D')}`
      : daterange(start, end, 'MMMM D')
    return { passLabel, dateLabel: `${dateLabel}, ${datetime(start, 'YYYY')}` }
  },

  /** Answers the place as it was saved, and nothing when it was deleted. */
  openEditResourceModal: (item: { id: string; name?: string }, selectedTab?: PlaceTab) =>
    modalService.openCustom({
      component: 'reservationEditResource',
      size: 'reservation-edit-resource',
      resolve: { model: { item, selectedTab } },
    }),

  /**
   * Asks first, and `onAgreed` hears of a yes. When people think better of it, it rejects without a reason; the caller says
   * that it has failed.
   */
  async deleteProvider(provider: ReservationProvider, onAgreed?: () => void): Promise<void> {
    await modalService.openCustom({
      component: 'reservationDeleteProviderModal',
      size: 'reservation-delete-provider',
      resolve: { model: provider },
    })
    onAgreed?.()
    await providerClient.deleteProvider(provider.id)
    sayDone(t('RESERVATIONS.PROVIDERS.DELETED', '{{name}} has been deleted.', { name: escapeHtml(provider.name) }))
  },

  /** Asks first, and says how it went. Rejects unless it is deleted. */
  async deleteReservation({ id, title }: { id: string; title?: string }): Promise<void> {
    await modalService.openConfirmation({
      title: t('COMMON.LABELS.CONFIRMATION', 'Confirmation'),
      content: title
        ? t(
            'RESERVATIONS.DELETE.NAMED',
            'You are about to delete the reservation <b>{{title}}</b>. This can not be undone, do you wish to proceed?',
            { title: escapeHtml(title) },
          )
        : t(
            'RESERVATIONS.DELETE.TEXT',
            'You are about to delete the reservation. This can not be undone, do you wish to proceed?',
          ),
      confirmLabel: t('COMMON.ACTIONS.DELETE', 'Delete'),
      isDestructive: true,
    })
    try {
      await eventActions.deleteReservation(id)
    } catch {
      notificationHelper.showError()
      return Promise.reject()
    }
    sayDone(t('RESERVATIONS.DELETE.DONE', 'The reservation has been deleted.'))
  },

  /**
   * Gives a room, a desk or another place a new photo or position. An empty address takes the photo away, and what isn't
   * given stays.
   */
  async updateWorkspacePOI(
    resourceId: string,
    photoContentUrl?: string,
    geoJSON?: Parameters<typeof saveOnMap>[1]['geoJSON'],
  ): Promise<void> {
    const place = await resourceClient.getResource(resourceId)
    if (place?.sourceObject) await saveOnMap(place, { photoContentUrl, geoJSON })
  },
}

/** The tabs of a place's editor. */
export type PlaceTab = 'general' | 'rules' | 'permissions' | 'managementPermissions' | 'reservations'

/** Once the question has closed. */
const sayDone = (text: string) => void setTimeout(() => notificationHelper.showSuccess(text), 200)
