import { observer } from 'mobx-react-lite'
import { useMemo } from 'react'
import { digestClient } from '~/data/posts/digest-client'
import { myDigestHelper } from '~/data/posts/my-digest-helper'
import type { FeedPost } from '~/data/posts/post'
import { userPreferenceApiService } from '~/data/preferences/user-preference-api-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { Skeleton } from '~/kit/feedback/skeleton'
import { useLoaded } from '~/kit/layout/use-loaded'
import { radii } from '~/kit/styles/tokens'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'
import { askTwice } from '~/platform/session/ask-again'

interface Digest {
  digest: FeedPost[]
  /** What the screen itself has kept among the person's preferences. */
  initialDigestPreferences?: unknown
}

declare module '~/parts/screens/screen-registry' {
  interface Screens {
    digestWidget: Digest & {
      /** The key of the language in which people read posts, where these come in several. */
      preferredLanguage?: string
    }
  }
}

/** The signed-in person's news of late. `onLoad` hears once whether there is a digest to show. */
export const BrowseHomeMyDigest = observer(function BrowseHomeMyDigest({
  onLoad,
}: {
  onLoad?: (showDigest: boolean) => void
}) {
  const { result: digest } = useLoaded(
    () => askTwice(readDigest).catch(() => null),
    (digest) => onLoad?.(digest !== null),
  )
  const hasLanguages = featureService.isFeatureSupported(PlatformEnums.Features.MultiLanguage)
  const preferredLanguage = hasLanguages ? userPreferenceHelper.getCurrentLanguage() : undefined
  const props = useMemo(() => digest && { ...digest, preferredLanguage }, [digest, preferredLanguage])
  if (props === undefined) return <Skeleton height={160} borderRadius={radii.lg} />
  return props && <ScreenBundleHost name="digestWidget" props={props} />
})

/** Null when there is none. */
async function readDigest(): Promise<Digest | null> {
  if (!(await myDigestHelper.checkEnabled())) return null
  const [preference, { items }] = await Promise.all([
    userPreferenceApiService.getMyUserPreference(),
    digestClient.getDigest(),
  ])
  if (items.length === 0) return null
  return { digest: items, initialDigestPreferences: preference?.additionalProperties?.digest }
}
