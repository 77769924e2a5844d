import { deviceService } from '~/data/devices/device-service'
import { translateDeviceType } from '~/data/devices/labels'
import { networkService } from '~/data/locations/network-service'
import { AnalyticsEnum } from '~/platform/enums/analytics-enum'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { capitalizeFirstLetter } from '~/platform/texts/wording'
import type { DashboardDateRange, DateRangeBuckets } from '~/platform/time/periods'
import type { AnalyticsField } from '../analytics-query'
import { type Ask, createSeries, createShares, createTrend, createWidget, writeFigure } from '../widget-builders'

/** Which displays came, and how all of them are doing. */
export const deviceAnalyticsHelper = {
  getDeviceRegistrationTrend: (fullRange: DashboardDateRange['fullRange']) =>
    createTrend({
      fullRange,
      ask: countRegistrations(),
      label: (count) =>
        t('ANALYTICS.DEVICES.REGISTERED', '{{count | one: Device Registered | other: Devices Registered}}', {
          count: count ?? 0,
        }),
    }),

  getDevicesRegisteredWidget: (groupRange: DateRangeBuckets) =>
    createSeries({
      type: 'line-chart',
      title: t('ANALYTICS.DEVICES.BY_PERIOD', 'Device Count by Period'),
      groupRange,
      ask: countRegistrations(),
      cta: noRegistrations(),
    }),

  getDevicesRegisteredByTypeWidget: (fullRange: DashboardDateRange['fullRange']) =>
    createShares({
      type: 'pie-chart',
      title: t('ANALYTICS.DEVICES.BY_TYPE', 'Devices by Type'),
      fullRange,
      ask: countRegistrations(AnalyticsEnum.FieldName.DeviceModel),
      most: 7,
      label: (name) =>
        name === 'undefined' || name === ''
          ? t('ANALYTICS.LABELS.UNKNOWN', 'Unknown')
          : capitalizeFirstLetter(translateDeviceType(name)),
      cta: noRegistrations(),
    }),

  getDeviceStatusSummary: () =>
    createWidget('summary2', {}, async () => {
      const { online, offline, lost } = await countStatuses()
      return {
        title: t('ANALYTICS.DEVICES.STATUS', 'Device Status'),
        facts: [
          { value: writeFigure(online), label: t('ANALYTICS.DEVICES.ONLINE', 'Online'), class: 'online' },
          { value: writeFigure(offline), label: t('ANALYTICS.DEVICES.OFFLINE', 'Offline'), class: 'offline' },
          { value: writeFigure(lost), label: t('ANALYTICS.DEVICES.LOST', 'Lost Connection'), class: 'lost-com' },
        ],
      }
    }),

  /** How many displays are on, here and in all locations below. */
  getDeviceStatusOverviewWidget: () =>
    createWidget(
      'facts-chart',
      {
        title: t('ANALYTICS.DEVICES.TITLE', 'Devices'),
        showMoreLink: {
          label: t('ANALYTICS.DEVICES.MORE', 'Go to Device Analytics'),
          sref: 'analytics.analytics.devices',
        },
      },
      async () => {
        const { online, offline, lost } = await countStatuses()
        const total = online + offline + lost
        return {
          mainFact: {
            value: writeFigure(total),
            label: t('ANALYTICS.DEVICES.TOTAL', '{{count | one: Total Device | other: Total Devices}}', {
              count: total,
            }),
          },
          secondaryFacts: [
            { value: writeFigure(online), label: t('ANALYTICS.DEVICES.ONLINE', 'Online') },
            { value: writeFigure(offline), label: t('ANALYTICS.DEVICES.OFFLINE', 'Offline') },
            { value: writeFigure(lost), label: t('ANALYTICS.DEVICES.NEED_ATTENTION', 'Need Attention') },
          ],
        }
      },
    ),
}

const countRegistrations =
  (fieldName?: AnalyticsField): Ask =>
  (dateRanges) =>
    deviceService.getRegisteredDevicesReport({
      accountId: String(sessionService.getUserSession().currentAccountId),
      dateRanges,
      ...(fieldName && { groupBy: { fieldName } }),
    })

const noRegistrations = () => ({
  icon: 'images/smcta/no-devices.svg',
  text: t('ANALYTICS.DEVICES.NONE_REGISTERED', 'No devices have been registered during this period'),
})

/** A location without displays has no record of them. */
async function countStatuses() {
  const networkid = sessionService.getUserSession().currentNetworkId
  const { items } = await networkService.getNetworkStatus(
    criteriaHelper.createCriteria({ filters: { networkid, isaggregated: true, isincludesubnetwork: true } }),
  )
  const { online = 0, offline = 0, lostCommunication = 0, failed = 0 } = items[0]?.statuses ?? {}
  return { online, offline, lost: lostCommunication + failed }
}
