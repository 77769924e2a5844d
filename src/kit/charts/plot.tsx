import { least, range } from 'd3-array'
import { memo, type PointerEvent, type ReactNode, type RefCallback } from 'react'
import { getTextScale } from '~/kit/layout/text-size'
import { useTranslations } from '~/kit/translations'
import type { ChartData } from '~/platform/chart-data'
import { writeCount } from '~/platform/texts/phrases'
import { chartColor } from './chart-colors'
import { type ChartProps, growingPlace, isFigure, knownPlaces, writeInWords } from './chart-data'
import { ChartTable } from './chart-table'
import * as styles from './plot.css'
import { useValueSteps } from './use-value-steps'

interface Props extends ChartProps {
  /** For the element that the chart is drawn in. */
  widthRef: RefCallback<HTMLElement>
  width: number
  /** The numbers beside it, from 0 up. */
  steps: readonly number[]
  /** How far from the left a figure stands, from 0 to 1. */
  placeOf: (place: number) => number
  /** What shows the figure that people look at: a dot on the line, or a band behind the bars. */
  mark: 'dot' | 'band'
  /** The lines or bars, in pixels. */
  children: ReactNode
}

/** At least, in pixels. Drawings are made for it, and stretched where a card has more room. */
export const plotHeight = 208

/** Everything around lines and bars: numbers and names on their sides, and the figure that people look at. */
export function Plot({ name, data, widthRef, width, steps, placeOf, mark, children }: Props) {
  const { translate } = useTranslations()
  const places = knownPlaces(data)
  const isAlone = data.datasets.length === 1
  const write = (series: ChartData['datasets'][number], place: number) => {
    const value = series.data[place]
    if (!isFigure(value)) return translate('Unknown')
    const count = writeInWords(value, series)
    return place === growingPlace(series) ? translate('{{count}} so far', { count }) : count
  }
  const { current, lookAt, stop } = useValueSteps({
    name,
    places,
    describe: (place) => {
      const figures = data.datasets.map((series) => `${isAlone ? '' : `${series.label} `}${write(series, place)}`)
      return [data.labels[place], ...figures].join(', ')
    },
  })

  const follow = ({ currentTarget, clientX }: PointerEvent) => {
    const { left, width } = currentTarget.getBoundingClientRect()
    const across = (clientX - left) / width
    lookAt(least(places, (place) => Math.abs(placeOf(place) - across)))
  }
  const top = steps.at(-1) ?? 1
  const named = namesThatFit(data.labels, width)
  const isEachNamed = named.length === data.labels.length
  const isOnlyEnds = !isEachNamed && named.length === 2
  const standAt = mark === 'band' && isEachNamed ? below : besides

  return (
    <div className={styles.chart}>
      {!isAlone && <Legend data={data} />}
      <div className={styles.plot} style={{ gridTemplateRows: `minmax(${plotHeight}px, 1fr) auto` }}>
        <div className={styles.numbers} aria-hidden>
          {steps.map((number) => (
            <span key={number}>{writeCount(number)}</span>
          ))}
        </div>
        <div
          {...stop}
          ref={widthRef}
          className={styles.area}
          onPointerDown={follow}
          onPointerMove={follow}
          onPointerLeave={({ pointerType }) => pointerType === 'mouse' && lookAt(undefined)}
        >
          {current !== undefined && mark === 'band' && (
            <span
              className={styles.band}
              style={{ left: percent(placeOf(current)), width: width / data.labels.length }}
            />
          )}
          <svg className={styles.drawing} viewBox={`0 0 ${width} ${plotHeight}`} preserveAspectRatio="none" aria-hidden>
            {steps.map((number) => (
              <line
                key={number}
                className={styles.gridLine}
                x1="0"
                x2="100%"
                y1={heightOf(number, top)}
                y2={heightOf(number, top)}
              />
            ))}
            {children}
          </svg>
          {current !== undefined && mark === 'dot' && <Dots data={data} place={current} {...{ placeOf, top }} />}
          {current !== undefined && (
            <div className={styles.tip} style={besides(placeOf(current))}>
              <p className={styles.tipName}>{data.labels[current]}</p>
              {data.datasets.map((series, number) => (
                <p key={number} className={styles.tipFigure}>
                  {!isAlone && <Key color={chartColor(number)} />}
                  {!isAlone && <span>{series.label}</span>}
                  <b className={styles.tipNumber}>{write(series, current)}</b>
                </p>
              ))}
            </div>
          )}
        </div>
        <div className={isOnlyEnds ? styles.ends : styles.names} aria-hidden>
          {named.map((place) => (
            <span
              key={place}
              className={isOnlyEnds ? styles.end : styles.name}
              style={isOnlyEnds ? undefined : standAt(placeOf(place))}
            >
              {data.labels[place]}
            </span>
          ))}
        </div>
      </div>
      <ChartTable name={name} data={data} />
    </div>
  )
}

interface DotsProps extends Pick<Props, 'data' | 'placeOf'> {
  place: number
  top: number
}

/** One on each line that has a figure there. */
const Dots = ({ data, place, placeOf, top }: DotsProps) =>
  data.datasets.map(({ data }, series) => {
    const value = data[place]
    if (!isFigure(value)) return null
    const style = { left: percent(placeOf(place)), top: percent(1 - value / top), background: chartColor(series) }
    return <span key={series} className={styles.dot} style={style} />
  })

/** From the top of the drawing. */
export const heightOf = (value: number, top: number): number => plotHeight * (1 - value / top)

const Legend = memo(({ data }: { data: ChartData }) => (
  <ul className={styles.legend}>
    {data.datasets.map(({ label }, series) => (
      <li key={series} className={styles.legendEntry}>
        <Key color={chartColor(series)} />
        {label}
      </li>
    ))}
  </ul>
))

export const Key = ({ color }: { color: string }) => <span className={styles.key} style={{ background: color }} />

const percent = (share: number) => `${share * 100}%`

/** Hangs at a place without ever leaving the chart: at the left edge by its left end, in the middle by its middle. */
const besides = (place: number) => ({ left: percent(place), transform: `translateX(${-place * 100}%)` })

/** Right below it, with its own room on both sides. */
const below = (place: number) => ({ left: percent(place), transform: 'translateX(-50%)' })

/** About as wide as a letter is on average, in pixels of the usual text size, and the room between two names. */
const letter = 6.4
const gap = 12
/** With more, it would show that some stand closer to each other than others. */
const mostOfMany = 7

/** The places whose names can stand beside each other, the first and the last among them. */
function namesThatFit(labels: readonly string[], width: number): number[] {
  const last = labels.length - 1
  const longest = Math.max(...labels.map((label) => label.length), 1) * letter * getTextScale()
  const step = (width - longest) / last
  const fits = (count: number) => Math.floor(last / (count - 1)) * step >= longest + gap
  if (last < 2 || fits(labels.length)) return range(labels.length)
  const count = range(Math.min(mostOfMany, last), 2, -1).find(fits) ?? 2
  return range(count).map((number) => Math.round((number * last) / (count - 1)))
}
