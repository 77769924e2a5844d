import { networkService } from '~/data/locations/network-service'
import { criteriaHelper } from '~/platform/requests/criteria'
import { sessionService } from '~/platform/session/session-service'
import { t } from '~/platform/texts/texts'
import { createWidget, writeFigure } from '../widget-builders'

export const deviceAnalyticsHelper = {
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

/** A location without displays has no record of them. */
async function countStatuses() {
  const networkid = sessionService.getUserSession().currentNetworkId
  const { items } = await networkService.getNetworkStatus(
    criteriaHelper.createCriteria({ filters: { networkid, isaggregated: true, isincludesubnetwork: true } }),
  )
  const { online = 0, offline = 0, lostCommunication = 0, failed = 0 } = items[0]?.statuses ?? {}
  return { online, offline, lost: lostCommunication + failed }
}
