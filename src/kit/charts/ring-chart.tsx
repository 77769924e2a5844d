import { arc, pie, type PieArcDatum } from 'd3-shape'
import type { ReactNode } from 'react'
import { useTranslations } from '~/kit/translations'
import { sharesOf } from '~/platform/shares'
import { writeCount, writePercent } from '~/platform/texts/phrases'
import { chartColor } from './chart-colors'
import { type ChartProps, isFigure, knownPlaces } from './chart-data'
import { Key } from './plot'
import * as styles from './ring-chart.css'
import { useValueSteps } from './use-value-steps'

interface Props extends ChartProps {
  /** In its middle: what the shares add up to. */
  middle?: ReactNode
}

/** What a whole consists of: a ring of shares, and the figures beside it. It draws the first series. */
export function RingChart({ name, data, middle }: Props) {
  const { translate } = useTranslations()
  const values = data.datasets[0]?.data ?? []
  const shares = sharesOf(values.map((value) => value ?? 0)).map(writePercent)
  const { current, lookAt, stop } = useValueSteps({
    name,
    places: knownPlaces(data),
    describe: (place) => {
      return `${data.labels[place]}, ${writeCount(values[place] ?? 0)}, ${shares[place]}`
    },
  })
  const light = (place: number) => ({
    'data-faded': (current !== undefined && current !== place) || undefined,
    onPointerEnter: () => lookAt(place),
    onPointerLeave: () => lookAt(undefined),
  })

  return (
    <div className={styles.chart}>
      <div {...stop} className={styles.ring}>
        <svg viewBox="-70 -70 140 140" className={styles.drawing} aria-hidden>
          {slices(values.map((value) => value ?? 0)).map((slice) => (
            <path
              key={slice.index}
              {...light(slice.index)}
              className={styles.slice}
              d={drawSlice(slice) ?? ''}
              fill={chartColor(slice.index)}
            />
          ))}
        </svg>
        {middle !== undefined && <b className={styles.middle}>{middle}</b>}
      </div>
      <table className={styles.figures}>
        <caption className={styles.caption}>{name}</caption>
        <tbody>
          {data.labels.map((label, place) => {
            const value = values[place]
            return (
              <tr key={place} {...light(place)} className={styles.row}>
                <th scope="row" className={styles.name}>
                  <span className={styles.nameLine}>
                    <Key color={chartColor(place)} />
                    <span>{label}</span>
                  </span>
                </th>
                <td className={styles.count}>{isFigure(value) ? writeCount(value) : translate('Unknown')}</td>
                <td className={styles.share}>{isFigure(value) && shares[place]}</td>
              </tr>
            )
          })}
        </tbody>
      </table>
    </div>
  )
}

/** In the order of the figures, from the top on. */
const slices = pie<number>().sortValues(null)

const drawSlice = arc<PieArcDatum<number>>()
  .innerRadius(44)
  .outerRadius(68)
  .padAngle(0.03)
  .padRadius(56)
  .cornerRadius(2)
