import { max, range, tickStep } from 'd3-array'
import type { ChartData } from '~/platform/chart-data'
import { writeCount } from '~/platform/texts/phrases'

export interface ChartProps {
  /** What it shows, for screen readers: the title of its card. */
  name: string
  data: ChartData
}

/** The places among the labels for which at least one series has a figure. */
export const knownPlaces = ({ labels, datasets }: ChartData): number[] =>
  range(labels.length).filter((place) => datasets.some(({ data }) => isFigure(data[place])))

export const isFigure = (value: number | null | undefined): value is number => value !== null && value !== undefined

export const writeInWords = (value: number, { inWords }: ChartData['datasets'][number]): string =>
  inWords?.(writeCount(value)) ?? writeCount(value)

/** The place of the figure that still grows, such as today's. What comes after it isn't unknown, but still to come. */
export const growingPlace = ({ data, isUnfinished }: ChartData['datasets'][number]): number | undefined =>
  isUnfinished ? data.findLastIndex(isFigure) : undefined

export const highestOf = ({ datasets }: ChartData): number =>
  max(datasets, ({ data }) => max(data, (value) => value ?? 0)) ?? 0

/** The whole numbers beside a chart, from 0 up to one that nothing exceeds. */
export function countSteps(highest: number): number[] {
  const most = Math.max(highest, 1)
  const step = Math.max(tickStep(0, most, 4), 1)
  return range(Math.ceil(most / step) + 1).map((number) => number * step)
}

/** By how many whole percent a figure has changed. From nothing, any rise is 100. */
export function changeInPercent(before: number | null, now: number | null): number | null {
  if (before === null || now === null) return null
  if (before === now) return 0
  return before === 0 ? 100 : Math.trunc(((now - before) * 100) / before)
}
