import { area, line } from 'd3-shape'
import { useWidth } from '~/kit/layout/use-width'
import type { ChartData } from '~/platform/chart-data'
import { chartColor } from './chart-colors'
import { type ChartProps, countSteps, growingPlace, highestOf, isFigure } from './chart-data'
import { heightOf, Plot, plotHeight } from './plot'
import * as styles from './plot.css'

/** How something went, bucket by bucket: <LineChart name="Visitors a day" data={{ labels, datasets: [{ data }] }} /> */
export function LineChart({ name, data }: ChartProps) {
  const { ref, width } = useWidth()
  const steps = countSteps(highestOf(data))
  const last = data.labels.length - 1
  const placeOf = (place: number) => (last > 0 ? place / last : 0.5)
  return (
    <Plot {...{ name, data, width, steps, placeOf }} widthRef={ref} mark="dot">
      {data.datasets.map((series, number) => (
        <Line
          key={number}
          series={series}
          color={chartColor(number)}
          isFilled={data.datasets.length === 1}
          leftOf={(place) => placeOf(place) * width}
          top={steps.at(-1) ?? 1}
        />
      ))}
    </Plot>
  )
}

interface LineProps {
  series: ChartData['datasets'][number]
  color: string
  isFilled: boolean
  leftOf: (place: number) => number
  top: number
}

interface Point {
  left: number
  value: number | null
}

function Line({ series, color, isFilled, leftOf, top }: LineProps) {
  const growing = growingPlace(series) ?? series.data.length
  const points = series.data.map((value, place): Point => ({ left: leftOf(place), value }))
  const settled = points.slice(0, growing)
  const running = points.slice(Math.max(growing - 1, 0), growing + 1)
  const left = (point: Point) => point.left
  const height = ({ value }: Point) => heightOf(value ?? 0, top)
  const draw = line<Point>(left, height).defined(({ value }) => isFigure(value))
  const isKnown = (place: number) => isFigure(series.data[place])
  const alone = points.filter((_, place) => isKnown(place) && !isKnown(place - 1) && !isKnown(place + 1))
  const fill = area<Point>(left, plotHeight, height).defined(({ value }) => isFigure(value))
  return (
    <g stroke={color} fill={color}>
      {isFilled && <path className={styles.ground} d={fill(points) ?? ''} />}
      <path className={styles.line} d={draw(settled) ?? ''} />
      <path className={styles.runningLine} d={draw(running) ?? ''} />
      <path className={styles.lonePoint} d={alone.map((point) => `M${left(point)},${height(point)}h0`).join('')} />
    </g>
  )
}
