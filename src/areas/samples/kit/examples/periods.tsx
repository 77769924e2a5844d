/*
 * Shows the bar for choosing a period, with the choice kept in state and handed back to it.
 */
import { useState } from 'react'
import { PeriodBar } from '~/kit/pickers/period-bar'
import { getRecentPeriod } from '~/platform/time/periods'
import type { KitExample } from '../kit-example'
import { State } from '../state'

export const example: KitExample = { group: 'Pickers', title: 'Periods', Example: Periods }

function Periods() {
  // Passed as a function, so the starting period is worked out on the first render only.
  const [period, setPeriod] = useState(() => getRecentPeriod(30))
  return (
    <State wide name="Days to look back on">
      <PeriodBar value={period} onChange={setPeriod} />
    </State>
  )
}
