import type { ReactNode } from 'react'
import type { Feed } from '~/data/feeds/feed'
import { getPostTypeLabel } from '~/data/posts/managing/managed-post'
import type { FeedPost } from '~/data/posts/post'
import { postHelper } from '~/data/posts/post-helper'
import { BarChart } from '~/kit/charts/bar-chart'
import { LineChart } from '~/kit/charts/line-chart'
import { RankedBars } from '~/kit/charts/ranked-bars'
import { RingChart } from '~/kit/charts/ring-chart'
import { Thumbnail } from '~/kit/media/thumbnail'
import { feedSign } from '~/parts/feeds/feed-sign'
import { feedTint } from '~/parts/feeds/feed-tint'
import { standInOf } from '~/parts/posts/post-stand-ins'
import { titleOfPost } from '~/parts/posts/post-words'
import type { ChartData } from '~/platform/chart-data'
import { writeCount } from '~/platform/texts/phrases'
import { routerService } from '~/platform/router/router'
import { t } from '~/platform/texts/texts'
import type { InsightChartProps } from './chart-schemas'
import { InsightAnswer } from './insight-card'
import {
  type CardQuery,
  useContentByType,
  useFeedTopViewedContent,
  usePostEngagementSeries,
  usePostImpressionsVsViewsSeries,
  usePostReadLevelBreakdown,
  usePostReferrers,
  useTopFeeds,
} from './insight-queries'
import { describeReadLevel, describeReferrer } from './insight-words'

const hasNothing = ({ datasets }: ChartData) => datasets.length === 0

export const ShownAndReadChart = ({ name, criteria, buckets }: InsightChartProps) => (
  <InsightAnswer answer={usePostImpressionsVsViewsSeries(criteria, buckets)} isEmpty={hasNothing}>
    {(data) => <LineChart name={name} data={data} />}
  </InsightAnswer>
)

export const EngagementChart = ({ name, criteria, buckets }: InsightChartProps) => (
  <InsightAnswer answer={usePostEngagementSeries(criteria, buckets)} isEmpty={hasNothing}>
    {(data) => <BarChart name={name} data={data} isStacked />}
  </InsightAnswer>
)

interface SharesProps {
  name: string
  answer: ReturnType<typeof useContentByType>
  /** Several groups may mean the same to people. What is in no group has no name. */
  label: (group: string | undefined) => string
  /** Those that come first, in this order. */
  first?: readonly string[]
  middle?: (total: number) => string
}

/** How events are divided. */
const Shares = ({ name, answer, label, first = [], middle = writeCount }: SharesProps) => (
  <InsightAnswer answer={answer} isEmpty={({ total }) => total === 0}>
    {({ items, total }) => {
      const shares = new Map(first.map((group) => [label(group), 0]))
      const add = (group: string | undefined, count: number) =>
        shares.set(label(group), (shares.get(label(group)) ?? 0) + count)
      items.forEach(({ name: group, count }) => add(group || undefined, count))
      add(undefined, total - items.reduce((sum, { count }) => sum + count, 0))
      const shown = [...shares].filter(([, count]) => count > 0)
      const data = {
        labels: shown.map(([share]) => share),
        datasets: [{ label: name, data: shown.map(([, count]) => count) }],
      }
      return <RingChart name={name} data={data} middle={middle(total)} />
    }}
  </InsightAnswer>
)

export const ReadLevelChart = ({ name, criteria }: InsightChartProps) => (
  <Shares
    name={name}
    answer={usePostReadLevelBreakdown(criteria)}
    label={describeReadLevel}
    first={['Read', 'Skimmed', 'Glanced']}
  />
)

export const ReferrerChart = ({ name, criteria }: InsightChartProps) => (
  <Shares name={name} answer={usePostReferrers(criteria)} label={describeReferrer} />
)

export const ContentByTypeChart = ({ name, criteria }: InsightChartProps) => (
  <Shares
    name={name}
    answer={useContentByType(criteria)}
    label={(postType = 'Undefined') => getPostTypeLabel({ postType: postType as FeedPost['postType'] })}
    middle={(number) =>
      t('EMPLOYEEAPP.ANALYTICS.LABELS.POSTS', '{{number | one: # post | other: # posts}}', { number })
    }
  />
)

interface RankingProps<Item> {
  name: string
  answer: CardQuery<{ item: Item; count: number }[]>
  label: (item: Item) => string
  hrefOf: (item: Item) => string | null
  renderPicture: (item: Item) => ReactNode
}

const Ranking = <Item,>({ name, answer, label, hrefOf, renderPicture }: RankingProps<Item>) => (
  <InsightAnswer answer={answer} isEmpty={(items) => items.length === 0}>
    {(items) => (
      <RankedBars
        name={name}
        data={{
          labels: items.map(({ item }) => label(item)),
          datasets: [{ label: name, data: items.map(({ count }) => count) }],
        }}
        rowOf={(place) => {
          const item = items[place]?.item
          return item ? { picture: renderPicture(item), href: hrefOf(item) ?? undefined } : {}
        }}
      />
    )}
  </InsightAnswer>
)

/** Each leads to its own figures, for the same days. */
export const TopPostsList = ({ name, criteria }: InsightChartProps) => (
  <Ranking<FeedPost>
    name={name}
    answer={useFeedTopViewedContent(criteria)}
    label={titleOfPost}
    hrefOf={({ id }) => routerService.getHref('browse.insights', { postid: id, ...daysInAddress() })}
    renderPicture={(post) => (
      <Thumbnail imageSrc={postHelper.getPostCoverImage(post)?.thumbnailUrl} kind={standInOf(post)} size={40} />
    )}
  />
)

export const TopFeedsList = ({ name, criteria }: InsightChartProps) => (
  <Ranking<Feed>
    name={name}
    answer={useTopFeeds(criteria)}
    label={(feed) => feed.name}
    hrefOf={({ id }) => routerService.getHref('browse.insights', { feedid: id, ...daysInAddress() })}
    renderPicture={(feed) => (
      <Thumbnail iconPath={feedSign(feed)} iconColor={feedTint(feed)} kind={signOfKind(feed)} size={40} />
    )}
  />
)

const signOfKind = ({ subType }: Feed) =>
  subType === 'Community' ? 'community' : subType === 'Topic' ? 'topic' : 'channel'

function daysInAddress() {
  const [startdate, enddate] = [routerService.getParameter('startdate'), routerService.getParameter('enddate')]
  return startdate && enddate ? { startdate, enddate } : {}
}
