import { isSwitchedOn } from '~/data/feeds/feed-configuration'
import type { FeedPost } from '~/data/posts/post'
import { useContentIntelligenceConfigurations } from '~/parts/ai/generative-ai'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { SummarySource } from '~/platform/enums/summary-enums'
import { featureService } from '~/platform/features/feature-service'
import { t } from '~/platform/texts/texts'
import * as styles from './article.css'

interface Summarised {
  summary?: string
  summarySource?: string
  originalSummarySource?: string
}

/** An article in a few sentences, unless its authors don't want that. */
export function ArticleSummary({ post, article = {} }: { post: FeedPost; article: Summarised | undefined }) {
  const { isEnabled, isInsight } = useSummaryVisibility(post, article)
  if (!isEnabled) return null
  return (
    <section className={styles.summary} dir="auto">
      <b>
        {isInsight
          ? t('EMPLOYEEAPP.PAGES.LABELS.AI_SUMMARY', 'In short, by AI')
          : t('EMPLOYEEAPP.PAGES.LABELS.SUMMARY', 'In short')}
      </b>
      <p>{article.summary}</p>
    </section>
  )
}

/** What the server's AI has written shows only where the organisation and the post allow it. */
function useSummaryVisibility(post: FeedPost, { summary, summarySource, originalSummarySource }: Summarised) {
  const source = summarySource === SummarySource.translation ? originalSummarySource : summarySource
  const isInsight = source === SummarySource.insight
  const hasInsights = useInsightsEnabled(post, isInsight)
  const isOff = post.metadata?.some(({ key, value }) => key === 'SummaryMode' && value === 'Disabled') ?? false
  return { isEnabled: Boolean(summary) && !isOff && (!isInsight || hasInsights), isInsight }
}

const { Ai, AiEmployeeAppInsights } = PlatformEnums.Features

function useInsightsEnabled({ configuration }: FeedPost, isAsked: boolean): boolean {
  const { data } = useContentIntelligenceConfigurations({ enabled: isAsked })
  const isSupported = !featureService.isFeatureDisabled(Ai) && !featureService.isFeatureDisabled(AiEmployeeAppInsights)
  return data?.isAIEnabled === true && isSupported && isSwitchedOn(configuration?.insight)
}
