import { max } from 'd3-array'
import { memo } from 'react'
import { hidden } from '~/kit/buttons/visually-hidden.css'
import { useTranslations } from '~/kit/translations'
import { type ChartProps, growingPlace, isFigure, writeInWords } from './chart-data'

/** All figures of a chart, for screen readers. */
export const ChartTable = memo(({ name, data: { labels, datasets } }: ChartProps) => {
  const { translate } = useTranslations()
  const last = max(datasets, (series) => growingPlace(series) ?? labels.length) ?? 0
  return (
    <div className={hidden}>
      <table>
        <caption>{name}</caption>
        {datasets.length > 1 && (
          <thead>
            <tr>
              <td />
              {datasets.map(({ label }, series) => (
                <th key={series} scope="col">
                  {label}
                </th>
              ))}
            </tr>
          </thead>
        )}
        <tbody>
          {labels.slice(0, last + 1).map((label, place) => (
            <tr key={place}>
              <th scope="row">{label}</th>
              {datasets.map((series, number) => {
                const value = series.data[place]
                return <td key={number}>{isFigure(value) ? writeInWords(value, series) : translate('Unknown')}</td>
              })}
            </tr>
          ))}
        </tbody>
      </table>
    </div>
  )
})
