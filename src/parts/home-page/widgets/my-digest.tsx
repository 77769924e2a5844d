import { observer } from 'mobx-react-lite'
import { useEffect, useEffectEvent, useMemo, useState } from 'react'
import { digestClient } from '~/data/posts/digest-client'
import { myDigestHelper } from '~/data/posts/my-digest-helper'
import type { FeedPost } from '~/data/posts/post'
import { userPreferenceApiService } from '~/data/preferences/user-preference-api-service'
import { userPreferenceHelper } from '~/data/preferences/user-preference-helper'
import { Skeleton } from '~/kit/feedback/skeleton'
import { radii } from '~/kit/styles/tokens'
import { isScreenRegistered } from '~/parts/screens/load-screen'
import { ScreenBundleHost } from '~/parts/screens/screen-bundle-host'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { featureService } from '~/platform/features/feature-service'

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
  // Null when there is none.
  const [digest, setDigest] = useState<Digest | null>()
  const tell = useEffectEvent((isShown: boolean) => onLoad?.(isShown))
  useEffect(() => {
    const show = (read: Digest | null) => {
      setDigest(read)
      tell(read !== null)
    }
    readDigest().then(show, () => show(null))
  }, [])

  const hasLanguages = featureService.isFeatureSupported(PlatformEnums.Features.MultiLanguage)
  const preferredLanguage = hasLanguages ? userPreferenceHelper.getCurrentLanguage() : undefined
  const props = useMemo(() => digest && { ...digest, preferredLanguage }, [digest, preferredLanguage])
  if (props === undefined) return <Skeleton height={160} borderRadius={radii.lg} />
  return props && <ScreenBundleHost name="digestWidget" props={props} />
})

async function readDigest(): Promise<Digest | null> {
  if (!isScreenRegistered('digestWidget') || !(await myDigestHelper.checkEnabled())) return null
  const [preference, { items }] = await Promise.all([
    userPreferenceApiService.getMyUserPreference(),
    digestClient.getDigest(),
  ])
  return { digest: items, initialDigestPreferences: preference?.additionalProperties?.digest }
}
