import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { emptyGuid } from '~/platform/guids'
import { t } from '~/platform/texts/texts'
import { titleCase } from '~/platform/texts/wording'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import { readGroupCount } from '../analytics-helper'
import type { AnalyticsField, AnalyticsFilterGroup, WidgetFilterOptions } from '../analytics-query'
import { selectEvents, withFilter } from '../event-queries'
import { countEvents, createRanking, createSeries, createShares, createTrend } from '../widget-builders'

type FullRange = DashboardDateRange['fullRange']

const { ReservationCreate, ResourceCreate } = AnalyticsEnum.ReservationEvent
const { BuildingId, FloorId, OrganizerId, ResourceId, ResourceType } = AnalyticsEnum.FieldName

/** Bookings, by the day on which somebody made them, and new places. A workspace is a room or a desk. */
export const reservationsAnalyticsHelper = {
  getBuildingReservationsTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count({ options: buildingsOnly(options) }),
      label: (bookings) =>
        t(
          'ANALYTICS.BOOKINGS.BUILDINGS',
          '{{count | one: Total Building Reservation | other: Total Building Reservations}}',
          { count: bookings ?? 0 },
        ),
    }),

  getWorkspaceReservationsTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count({ options, groups: [getWorkspaceFilter()] }),
      label: (bookings) =>
        t(
          'ANALYTICS.BOOKINGS.WORKSPACES',
          '{{count | one: Total Workspace Reservation | other: Total Workspace Reservations}}',
          { count: bookings ?? 0 },
        ),
    }),

  getReservationOrganizerTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count({ options, fieldName: OrganizerId }),
      read: readGroupCount,
      label: () => t('ANALYTICS.BOOKINGS.USERS', 'Total Users'),
    }),

  getWorkspaceCreationTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: countEvents(selectEvents([ResourceCreate], { options, groups: [getWorkspaceFilter()] })),
      label: (places) =>
        t(
          'ANALYTICS.BOOKINGS.NEW_WORKSPACES',
          '{{count | one: Total Workspace Created | other: Total Workspaces Created}}',
          { count: places ?? 0 },
        ),
    }),

  getResourceReservationsTrend: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createTrend({
      fullRange,
      ask: count({ options }),
      label: (bookings) =>
        t('ANALYTICS.BOOKINGS.TOTAL', '{{count | one: Total Reservation | other: Total Reservations}}', {
          count: bookings ?? 0,
        }),
    }),

  getReservationCreationByTypeWidget: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createShares({
      type: 'donut-chart',
      title: t('ANALYTICS.BOOKINGS.BY_TYPE', 'Reservations by Resource Type'),
      fullRange,
      ask: count({ options, fieldName: ResourceType }),
      required: ['room', 'space', 'building'],
      most: 5,
      label: titleCase,
      cta: noBookings('no-reservations'),
    }),

  getWorkspaceReservationsLineChart: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.BOOKINGS.WORKSPACES_BY_PERIOD', 'Workspace Reservations'),
      groupRange,
      ask: count({ options, groups: [getWorkspaceFilter()] }),
      cta: noBookings('no-reservations'),
    }),

  getBuildingReservationsLineChart: (groupRange: DateRangeBuckets, options?: WidgetFilterOptions) =>
    createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.BOOKINGS.PASSES_BY_PERIOD', 'Building Pass Reservations'),
      groupRange,
      ask: count({ options: buildingsOnly(options) }),
      cta: {
        icon: 'images/smcta/no-buildings.svg',
        text: t('ANALYTICS.BOOKINGS.NO_PASSES', 'No building passes were reserved during this period'),
      },
    }),

  getMostReservedWorkspaces: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.BOOKINGS.MOST_RESERVED_WORKSPACES', 'Most Reserved Workspaces'),
      fullRange,
      ask: count({ options, fieldName: ResourceId, groups: [getWorkspaceFilter()] }),
      resource: 'reservation-resource',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_WORKSPACE', 'Unknown Workspace'),
      cta: noBookings('no-resources'),
    }),

  getMostReservedBuildings: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.BOOKINGS.MOST_RESERVED_BUILDINGS', 'Most Reserved Buildings'),
      fullRange,
      ask: count({ options: buildingsOnly(options), fieldName: BuildingId }),
      resource: 'reservation-resource',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_BUILDING', 'Unknown Building'),
      cta: noBookings('no-buildings'),
    }),

  /** Bookings that lie on a floor. One that people have chosen stays the only one. */
  getMostReservedFloors: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.BOOKINGS.MOST_RESERVED_FLOORS', 'Most Reserved Floors'),
      fullRange,
      ask: count({
        options: { filterBy: { floorId: { operator: 'NotEqual', value: emptyGuid() }, ...options?.filterBy } },
        fieldName: FloorId,
      }),
      resource: 'reservation-resource',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_FLOOR', 'Unknown Floor'),
      cta: noBookings('no-floor-plan'),
    }),

  getMostActiveUsers: (fullRange: FullRange, options?: WidgetFilterOptions) =>
    createRanking({
      title: t('ANALYTICS.BOOKINGS.MOST_ACTIVE_USERS', 'Most Active Users'),
      fullRange,
      ask: count({ options, fieldName: OrganizerId }),
      resource: 'user',
      fallbackName: t('ANALYTICS.LABELS.UNKNOWN_USER', 'Unknown User'),
      cta: noBookings('no-users'),
    }),
}

interface Selection {
  options?: WidgetFilterOptions
  fieldName?: AnalyticsField
  groups?: AnalyticsFilterGroup[]
}

const count = (selection: Selection) => countEvents(selectEvents([ReservationCreate], selection))

const getWorkspaceFilter = (): AnalyticsFilterGroup => ({
  operator: 'Or',
  filters: ['Room', 'Space'].map((value) => ({ fieldName: ResourceType, operator: 'Equal', value })),
})

const buildingsOnly = (options?: WidgetFilterOptions) => withFilter(options, { resourceType: 'Building' })

const noBookings = (picture: string) => ({
  icon: `images/smcta/${picture}.svg`,
  text: t('ANALYTICS.BOOKINGS.NONE', 'No reservations were made during this period'),
})
