import { Skeleton } from '~/kit/feedback/skeleton'
import { LoadFailure } from '~/parts/screens/load-failure'
import { writeGone } from './read-place'
import type { PlaceReading } from './use-place'

interface Props {
  reading: PlaceReading
  failureText?: string
}

/** Stands where a place's details will be, or says why there are none. */
export function PlaceToCome({ reading: { found, place, hasFailed, reload }, failureText }: Props) {
  if (found?.place) return null
  // Without a name, the drawer's title says it already.
  if (found) return place ? <p>{writeGone()}</p> : null
  return hasFailed ? <LoadFailure text={failureText} onTryAgain={reload} /> : <Skeleton height={72} />
}
