import { stack } from 'd3-shape'
import { max, range } from 'd3-array'
import { useWidth } from '~/kit/layout/use-width'
import type { ChartData } from '~/platform/chart-data'
import { chartColor } from './chart-colors'
import { type ChartProps, countSteps, growingPlace, highestOf } from './chart-data'
import { heightOf, Plot } from './plot'
import * as styles from './plot.css'

interface Props extends ChartProps {
  /** Puts the series on top of each other, so that they show their sum too. */
  isStacked?: boolean
}

/** How much there was in each bucket. The tallest bar stands out; several series have a colour each. */
export function BarChart({ name, data, isStacked = false }: Props) {
  const { ref, width } = useWidth()
  const bars = isStacked ? stackedBars(data) : barsBesideEachOther(data)
  const highest = isStacked ? (max(bars, ({ to }) => to) ?? 0) : highestOf(data)
  const steps = countSteps(highest)
  const top = steps.at(-1) ?? 1
  const room = width / data.labels.length
  const thickness = Math.max(Math.min(room * 0.78, 40 * (isStacked ? 1 : data.datasets.length)), 1)
  const isAlone = data.datasets.length === 1
  const growing = data.datasets.map(growingPlace)

  return (
    <Plot
      {...{ name, data, width, steps }}
      widthRef={ref}
      placeOf={(place) => (place + 0.5) / data.labels.length}
      mark="band"
    >
      {bars.map(({ place, series, from, to, beside, share }) => (
        <rect
          key={`${series} ${place}`}
          className={place === growing[series] ? styles.runningBar : styles.bar}
          data-pale={(isAlone && to < highest) || undefined}
          x={(place + 0.5) * room + (beside - 0.5) * thickness}
          width={Math.max(thickness * share - (share < 1 ? 1 : 0), 1)}
          y={heightOf(to, top)}
          height={heightOf(from, top) - heightOf(to, top)}
          rx={isStacked ? 2 : 5}
          style={{ color: chartColor(series) }}
        />
      ))}
    </Plot>
  )
}

interface Bar {
  place: number
  series: number
  from: number
  to: number
  /** Where in the bucket's room it begins, and how much of that it takes, from 0 to 1. */
  beside: number
  share: number
}

const barsBesideEachOther = ({ datasets }: ChartData): Bar[] =>
  datasets.flatMap(({ data }, series) =>
    data.flatMap((value, place) =>
      value
        ? [{ place, series, from: 0, to: value, beside: series / datasets.length, share: 1 / datasets.length }]
        : [],
    ),
  )

function stackedBars({ labels, datasets }: ChartData): Bar[] {
  const pile = stack<number, number>()
    .keys(range(datasets.length))
    .value((place, series) => datasets[series]?.data[place] ?? 0)
  return pile(range(labels.length)).flatMap((layer) =>
    layer.flatMap(([from, to], place) =>
      to > from ? [{ place, series: layer.key, from, to, beside: 0, share: 1 }] : [],
    ),
  )
}
