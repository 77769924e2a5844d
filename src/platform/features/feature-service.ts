import { environmentHelper } from '~/platform/environment'
import { PlatformEnums } from '~/platform/enums/platform-enums'
import { authorizationService } from '~/platform/session/authorization-service'
import { versionHelper } from '~/platform/versions'

/** What an account may use, by the keys of `FeatureEnums` and `PlatformEnums`. Some hold a text or a list. */
export type Features = Record<string, unknown>

/** A feature that the server's version or a switch turns on. */
export interface PlatformFeature {
  /** The key of its switch. */
  name?: string
  /** From this version of the server on it is there for everybody. */
  releaseVersion?: string
  /** Its switch goes on deciding after the release. */
  isReleaseFeatureFlagEnabled?: boolean
  /** Older servers don't have it, whatever the switch says. */
  minVersion?: string
}

declare global {
  interface Window {
    orvanti?: Orvanti
  }
  /** For pages and cards in frames of ours. */
  interface Orvanti {
    flags?: Features
  }
}

let features: Features = {}
let isRefreshed = false
publish()

/** Which features the instance gives to the account that somebody works in. */
export const featureService = {
  /** Reads the signed-in person's switches. They hold from the moment of the call. */
  async refreshFeatures(): Promise<void> {
    Object.keys(features).forEach((key) => delete features[key])
    Object.assign(features, authorizationService.getCurrentUser()?.features)
    isRefreshed = true
  },

  clearFeatures(): void {
    features = {}
    isRefreshed = false
    publish()
  },

  getFeatures: (): Features => features,
  getFeature: (key: string): unknown => features[key],
  isFeaturesRefreshed: (): boolean => isRefreshed,

  /** Whether people have a feature: the server offers it, and nobody switched it off. */
  isFeatureOn: (feature: PlatformFeature | string): boolean =>
    featureService.isFeatureSupported(feature) && !featureService.isFeatureDisabled(feature),

  /** Whether the server offers a feature, which may be switched off all the same: `isFeatureOn` asks for both. */
  isFeatureSupported(feature: PlatformFeature | string | null | undefined): boolean {
    const platformFeature = find(feature)
    if (!platformFeature) return false
    const { name, releaseVersion, minVersion, isReleaseFeatureFlagEnabled } = platformFeature
    if (releaseVersion && !isReleaseFeatureFlagEnabled && versionHelper.isCompatible(releaseVersion)) return true
    if (minVersion && !environmentHelper.isDevEnviroment() && !versionHelper.isCompatible(minVersion)) return false
    return !name || features[name] === true
  },

  /** Whether a switch says no. One that the server doesn't send says nothing. */
  isFeatureDisabled(feature: PlatformFeature | string | null | undefined): boolean {
    const name = find(feature)?.name
    return name !== undefined && features[name] === false
  },
}

function publish(): void {
  window.orvanti = { ...window.orvanti, flags: features }
}

/** Texts name a feature by its switch or by its member in the table. */
function find(feature: PlatformFeature | string | null | undefined): PlatformFeature | undefined {
  if (typeof feature !== 'string') return feature ?? undefined
  return Object.entries<PlatformFeature>(PlatformEnums.Features).find(
    ([member, { name }]) => feature === name || feature === member,
  )?.[1]
}
