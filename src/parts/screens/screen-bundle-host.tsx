import { useCallback, useEffect, useRef, useState } from 'react'
import { LoadFailure } from './load-failure'
import { loadScreenBundle } from './load-screen'
import type { ScreenName, Screens } from './screen-registry'

interface HostProps<Name extends ScreenName> {
  name: Name
  /** A new record hands the screen new properties in place of all that it had. */
  props: Screens[Name]
}

/**
 * A place in a page for a screen that is known by its mount name:
 *
 *     <ScreenBundleHost name="digestWidget" props={{ posts }} />
 */
export function ScreenBundleHost<Name extends ScreenName>(properties: HostProps<Name>) {
  // Another screen gets an element of its own, since properties go to whatever is in an element.
  return <Host key={properties.name} {...properties} />
}

function Host<Name extends ScreenName>({ name, props }: HostProps<Name>) {
  const place = useRef<HTMLDivElement>(null)
  const [hasFailed, setHasFailed] = useState(false)

  const mount = useCallback(
    () => void loadScreenBundle(name, place.current, props).then((isThere) => setHasFailed(!isThere)),
    [name, props],
  )
  useEffect(mount, [mount])

  useEffect(() => {
    const element = place.current
    return () => {
      const unmount = window.ovScreenUnmounts?.[name]
      if (!unmount) console.warn(`The screen "${name}" can't be taken away: it hasn't loaded`)
      else if (element) unmount(element)
    }
  }, [name])

  return (
    <>
      <div ref={place} />
      {hasFailed && <LoadFailure onTryAgain={mount} />}
    </>
  )
}
