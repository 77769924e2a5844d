import { useLoadedOnce } from '~/kit/layout/use-loaded'
import { LoadFailure } from './load-failure'
import { findScreen } from './load-screen'
import type { ScreenName, Screens } from './screen-registry'

interface HostProps<Name extends ScreenName> {
  name: Name
  props: Screens[Name]
}

/**
 * A place in a page for a screen that is known by its mount name:
 *
 *     <ScreenBundleHost name="digestWidget" props={{ posts }} />
 */
export function ScreenBundleHost<Name extends ScreenName>(properties: HostProps<Name>) {
  return <Host key={properties.name} {...properties} />
}

function Host<Name extends ScreenName>({ name, props }: HostProps<Name>) {
  const { result: fetched, hasFailed, reload } = useLoadedOnce(findScreen(name))
  if (!fetched) return hasFailed && <LoadFailure onTryAgain={reload} />

  const { PlacedScreen, Screen } = fetched
  return <PlacedScreen Screen={Screen} properties={props} />
}
