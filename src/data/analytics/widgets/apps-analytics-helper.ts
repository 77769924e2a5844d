import { publishingService } from '~/data/publishing/publishing-service'
import { t } from '~/platform/texts/texts'
import { countLists, createWidget, writeFigure } from '../widget-builders'

export const appsAnalyticsHelper = {
  /** What went out into chats, and where to. */
  getConnectOverviewWidget: () =>
    createWidget(
      'facts-chart',
      {
        title: t('ANALYTICS.APPS.TITLE', 'Apps'),
        showMoreLink: { label: t('ANALYTICS.APPS.MORE', 'Go to App Analytics'), sref: 'analytics.analytics.apps' },
      },
      async () => {
        const { posts, chats, apps } = await countLists({
          posts: publishingService.getPostHistory,
          chats: publishingService.getAppPublishingTargets,
          apps: publishingService.getAppPublishingTargetsApps,
        })
        return {
          mainFact: { value: writeFigure(posts), label: t('ANALYTICS.APPS.TOTAL', 'Total Content Items Posted') },
          secondaryFacts: [
            {
              value: writeFigure(chats),
              label: t('ANALYTICS.APPS.CHATS', '{{count | one: Chat Group | other: Chat Groups}}', {
                count: chats ?? 0,
              }),
            },
            {
              value: writeFigure(apps),
              label: t('ANALYTICS.APPS.APPS', '{{count | one: App | other: Apps}}', { count: apps ?? 0 }),
            },
          ],
        }
      },
    ),
}
