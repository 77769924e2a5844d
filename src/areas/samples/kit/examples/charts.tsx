/*
 * Draws the kit's charts in flat cards, from small trend figures to lines, bars, a ring and a
 * ranked list. The numbers are constants in the shared `ChartData` shape, where each dataset's
 * values line up with the labels by position. That common shape lets one set of data go into
 * several kinds of chart.
 */
import { BarChart } from '~/kit/charts/bar-chart'
import { LineChart } from '~/kit/charts/line-chart'
import { RankedBars } from '~/kit/charts/ranked-bars'
import { RingChart } from '~/kit/charts/ring-chart'
import { TrendFigure } from '~/kit/charts/trend-figure'
import { Card } from '~/kit/layout/card'
import { Thumbnail } from '~/kit/media/thumbnail'
import type { ChartData } from '~/platform/chart-data'
import type { KitExample } from '../kit-example'
import { pictureOf } from '../sample-pictures'
import * as styles from './charts.css'

export const example: KitExample = { group: 'Charts', title: 'Charts', Example: Charts }

/**
 * The trend cards use the label of their first dataset as key, so those labels must differ.
 */
function Charts() {
  return (
    <div className={styles.charts}>
      {trends.map((trend) => (
        <Card key={trend.datasets[0]?.label} isFlat>
          <TrendFigure data={trend} />
        </Card>
      ))}
      <Card isFlat title="A line, with a gap, and a day that isn’t over" className={styles.wide}>
        <LineChart name="Desks booked" data={days} />
      </Card>
      <Card isFlat title="Two lines">
        <LineChart name="Posts" data={posts} />
      </Card>
      <Card isFlat title="Bars">
        <BarChart name="Readers" data={week} />
      </Card>
      <Card isFlat title="Bars beside each other">
        <BarChart name="Posts" data={posts} />
      </Card>
      <Card isFlat title="Bars on top of each other">
        <BarChart name="Posts" data={posts} isStacked />
      </Card>
      <Card isFlat title="A ring">
        <RingChart name="Bookings by kind" data={kinds} middle="1,284" />
      </Card>
      <Card isFlat title="The first of many">
        <RankedBars
          name="Buildings"
          data={buildings}
          rowOf={(place) => ({
            picture: <Thumbnail imageSrc={pictureOf(houses[place] ?? 'Porto')} kind="building" size={44} />,
            // The last one has nowhere to go.
            href: place < 3 ? '#!/samplelayouts/kit?example=charts' : undefined,
          })}
        />
      </Card>
    </div>
  )
}

const trend = (label: string, before: number | null, now: number | null): ChartData => ({
  labels: ['April', 'May'],
  datasets: [{ label, data: [before, now] }],
})
/**
 * Covers a rise, a fall, no change and a present value that isn't known, given as null and not as
 * zero.
 */
const trends = [
  trend('Visitors', 305, 342),
  trend('Desks booked', 1340, 1284),
  trend('Rooms', 48, 48),
  trend('Not known', 12, null),
]

/** Thirty days, of which the last three are still to come. */
const days: ChartData = {
  labels: Array.from({ length: 30 }, (_, day) => `${day + 1} Jun`),
  datasets: [
    {
      label: 'Desks',
      isUnfinished: true,
      data: Array.from({ length: 30 }, (_, day) => {
        // `day` counts from 0, so 27 to 29 are 28 to 30 Jun, and 11 is the gap at 12 Jun.
        if (day > 26 || day === 11) return null
        // Repeats a week of seven numbers and adds the day for a slow rise: day 8 gives 61 + 8 =
        // 69, day 26 gives 6 + 26 = 32. The remainder is 0 to 6, so the fallback is there for the
        // type checker.
        return ([48, 61, 66, 58, 39, 6, 4][day % 7] ?? 0) + day
      }),
    },
  ],
}

const week: ChartData = {
  labels: ['Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat', 'Sun'],
  datasets: [{ label: 'Readers', data: [610, 680, 740, 920, 570, 140, 110] }],
}

/**
 * Used three times: as two lines, as bars beside each other and as stacked bars.
 */
const posts: ChartData = {
  labels: ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun'],
  datasets: [
    { label: 'Reactions', data: [210, 180, 264, 302, 288, 341] },
    { label: 'Comments', data: [64, 71, 58, 92, 120, 101] },
  ],
}

/**
 * The values add up to 412 + 704 + 116 + 52 = 1284. The ring's middle is given as fixed text, so
 * it has to be changed along with them.
 */
const kinds: ChartData = {
  labels: ['Rooms', 'Desks', 'Buildings', 'Parking'],
  datasets: [{ label: 'Bookings', data: [412, 704, 116, 52] }],
}

/**
 * The order matters: `rowOf` uses a row's place to look up the picture here, and gives a link to
 * places 0 to 2 only.
 */
const houses = ['Mill Yard', 'Harbour House', 'Old Town', 'Porto'] as const
/**
 * Spreading makes a mutable copy, since a readonly tuple can't be assigned to an ordinary array
 * type. Porto has 0 bookings, which shows a row without any length to its bar.
 */
const buildings: ChartData = { labels: [...houses], datasets: [{ label: 'Bookings', data: [846, 604, 588, 0] }] }
