import { BarChart } from '~/kit/charts/bar-chart'
import { Tab, TabList, TabPanel, TabPanels, Tabs } from '~/kit/navigation/tabs'
import { getLocale, t } from '~/platform/texts/texts'
import { weekdays, writeShortWeekday } from '~/platform/time/day-names'
import type { InsightChartProps } from './chart-schemas'
import { InsightAnswer } from './insight-card'
import { useViewDays, useViewHours } from './insight-queries'
import * as styles from './insights.css'

/** At which hours, or on which days, people open posts, by their own clocks. */
export const ViewTimingChart = ({ name, criteria }: InsightChartProps) => (
  <div className={styles.timing}>
    <Tabs>
      <TabList aria-label={name}>
        <Tab>{t('EMPLOYEEAPP.ANALYTICS.TIMING.TIME_OF_DAY', 'Time of the day')}</Tab>
        <Tab>{t('EMPLOYEEAPP.ANALYTICS.TIMING.DAY_OF_WEEK', 'Day of the week')}</Tab>
      </TabList>
      <TabPanels>
        <TabPanel>
          <Hours name={name} criteria={criteria} />
        </TabPanel>
        <TabPanel>
          <Days name={name} criteria={criteria} />
        </TabPanel>
      </TabPanels>
    </Tabs>
  </div>
)

type PanelProps = Pick<InsightChartProps, 'name' | 'criteria'>

const Hours = ({ name, criteria }: PanelProps) => (
  <Timing name={name} answer={useViewHours(criteria)} groups={hours} label={writeHour} />
)

const Days = ({ name, criteria }: PanelProps) => (
  <Timing name={name} answer={useViewDays(criteria)} groups={weekdays} label={writeShortWeekday} />
)

interface Props {
  name: string
  answer: ReturnType<typeof useViewHours>
  groups: readonly string[]
  label: (group: string) => string
}

const Timing = ({ name, answer, groups, label }: Props) => (
  <InsightAnswer answer={answer} isEmpty={({ items }) => items.length === 0}>
    {({ items }) => {
      // Views of which nobody knows the hour are a group without a name.
      const countOf = (group: string) => items.find((item) => item.name?.toLowerCase() === group)?.count ?? 0
      return (
        <BarChart
          name={name}
          data={{ labels: groups.map(label), datasets: [{ label: name, data: groups.map(countOf) }] }}
        />
      )
    }}
  </InsightAnswer>
)

const hours = Array.from({ length: 24 }, (_, hour) => String(hour))

/** "8 AM", or "08" where clocks have 24 hours. */
const writeHour = (hour: string) =>
  new Intl.DateTimeFormat(getLocale(), { hour: 'numeric', timeZone: 'UTC' }).format(Date.UTC(2024, 0, 1, Number(hour)))
