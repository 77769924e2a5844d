import { EmployeePage } from '~/kit/layout/employee-page'
import { useRegisteredComponent } from '~/kit/overlays/use-registered-component'
import type { classicHome } from '~/parts/home-page/classic-home'
import { HomeSkeleton } from '~/parts/home-page/layout/home-skeleton'
import { LoadFailure } from '~/parts/screens/load-failure'

/** In place of this page, for accounts on an older server. */
export function ClassicHome({ load }: { load: NonNullable<typeof classicHome.load> }) {
  const { Component, hasFailed, tryAgain } = useRegisteredComponent(load)
  if (Component) return <Component />
  return <EmployeePage>{hasFailed ? <LoadFailure onTryAgain={tryAgain} /> : <HomeSkeleton />}</EmployeePage>
}
