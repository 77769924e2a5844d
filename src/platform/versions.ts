import { __env } from '~/platform/environment'

/**
 * Below 0 when the first version is older than the other, 0 when they are equal. By the rules of Semantic Versioning:
 * "8.2.0-ac.3" comes before "8.2.0-ac.10", and both before "8.2.0".
 */
export function compareVersions(one: string, other: string): number {
  const [version, preRelease] = split(one)
  const [otherVersion, otherPreRelease] = split(other)
  return (
    inOrder(version, otherVersion) ||
    Number(!preRelease) - Number(!otherPreRelease) ||
    inOrder(preRelease, otherPreRelease)
  )
}

export const versionHelper = {
  /** Whether the organisation's server is at least this new. False until it has said how old it is. */
  isCompatible: (version: string): boolean =>
    Boolean(__env.platformVersion) && compareVersions(__env.platformVersion ?? '', version) >= 0,
}

function split(version: string): [version: string, preRelease: string] {
  const [, numbers = '', preRelease = ''] = /^([^-+]*)-?([^+]*)/.exec(version) ?? []
  return [numbers, preRelease]
}

const inOrder = new Intl.Collator('en', { numeric: true }).compare
