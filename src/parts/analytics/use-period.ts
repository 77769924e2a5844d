import { useCurrentStateAndParams } from '@uirouter/react'
import { useState } from 'react'
import { routerService } from '~/platform/router/router'
import { type Period, type PeriodParameters, readPeriod, writePeriod } from '~/platform/time/periods'

/** The days that figures are about. Those of a page stand in its address, where a reload and a sent link find them. */
export function usePeriod(isInDialog = false) {
  const { params } = useCurrentStateAndParams()
  const [own, setOwn] = useState<PeriodParameters>({})
  const showPeriod = (period: Period) => {
    const parameters = writePeriod(period)
    if (isInDialog) setOwn(parameters)
    // The way back leads to where people came from, not through all that they looked at.
    else void routerService.changeParameters(parameters, 'replace')
  }
  return { period: readPeriod(isInDialog ? own : params), showPeriod }
}
