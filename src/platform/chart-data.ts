/** What a chart draws: a value of each series for each label. */
export interface ChartData {
  labels: string[]
  /** None: there is nothing to draw. */
  datasets: ChartDataset[]
}

interface ChartDataset {
  label: string
  /** Null is unknown, or still to come. That isn't 0. */
  data: (number | null)[]
  /** The last value that is known still grows, as today's does. */
  isUnfinished?: boolean
  /** Says what a figure counts where the chart's name doesn't: "2 joined". */
  inWords?: (count: string) => string
}
