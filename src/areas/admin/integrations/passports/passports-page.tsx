import { useCurrentStateAndParams } from '@uirouter/react'
import { ScreenView } from '~/kit/layout/screen-view'
import PassportHome from './passport-home'

/** All passports, or one of them in their place. */
export default function PassportsPage() {
  const { name } = useCurrentStateAndParams().state
  return name === 'integrations.passport' ? <PassportHome /> : <ScreenView />
}
