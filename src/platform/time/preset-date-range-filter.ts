/** The label of a preset span of days: "Last Week" for "lastweek", "Last 7 days" for "last7day". */
export function presetDateRangeFilter(key: string): string {
  const label = labels[key.toLowerCase()]
  if (label) return label
  const [, direction = '', length, unit] = /^(last|next)(\d+)(hour|day|week|month|year)$/.exec(key) ?? []
  if (length) return `${direction === 'last' ? 'Last' : 'Next'} ${length} ${unit}${length === '1' ? '' : 's'}`
  const [number] = /\d+/.exec(key) ?? []
  if (!number) return key
  const [first, ...others] = key.split(/\d+/)
  return [first, number, ...others].filter(Boolean).join(' ')
}

const labels: Readonly<Record<string, string>> = {
  yesterday: 'Yesterday',
  today: 'Today',
  tomorrow: 'Tomorrow',
  currentday: 'Today',
  currentweek: 'Current Week',
  currentmonth: 'Current Month',
  currentyear: 'Current Year',
  lastday: 'Yesterday',
  lastweek: 'Last Week',
  lastmonth: 'Last Month',
  lastyear: 'Last Year',
  nextday: 'Tomorrow',
  nextweek: 'Next Week',
  nextmonth: 'Next Month',
  nextyear: 'Next Year',
}
